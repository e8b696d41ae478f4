using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Career;

/// <summary>One tab of the skills app. It lays its trees out by their shape: screenplays downwards, workbenches in a row each.</summary>
public sealed class UITreePanel : Component
{
    readonly List<UITreeNodeBttn> treeNodeBttns = [];

    [Authored]
    List<TreeData> treeData = [];

    /// <summary>Tells about the selected node.</summary>
    [Authored]
    UITreeNodePanel treeNodePanel = null!;

    /// <summary>The ground of one tree; its nodes go into the child "Nodes".</summary>
    [Authored]
    Template treePrefab = null!;

    /// <summary>A node with the line that leads to it. What follows from a screenplay goes into the child "Next".</summary>
    [Authored]
    Template nodePrefab = null!;

    /// <summary>The workbench itself, before its tiers.</summary>
    [Authored]
    Template? rootPrefab;

    UITreeNodeBttn? lastBttnFocus;

    public void Setup(Action<UITreeNodeBttn> onSelected, Action<UITreeNodeBttn> onPressed, DataAsset? wanted)
    {
        Object.SetActive(true);
        treeNodePanel.Object.SetActive(true);
        if (treeNodeBttns.Count == 0)
        {
            treeData.ForEach(Build);
            foreach (var button in treeNodeBttns)
            {
                button.bttn.onEnter.AddListener(() => onSelected(button));
                button.bttn.onClick.AddListener(() => onPressed(button));
            }
        }
        lastBttnFocus = treeNodeBttns.Find(button => button.GetData() == wanted) ?? lastBttnFocus ?? treeNodeBttns.FirstOrDefault();
    }

    public void Unsetup()
    {
        Object.SetActive(false);
        treeNodePanel.Object.SetActive(false);
    }

    /// <summary>Shows what is owned by now, and answers the button last looked at.</summary>
    public UITreeNodeBttn? Refresh()
    {
        treeNodeBttns.ForEach(button => button.Refresh());
        return lastBttnFocus;
    }

    public void SelectedTreeNode(UITreeNodeBttn button)
    {
        lastBttnFocus = button;
        treeNodePanel.Setup(button.GetData());
    }

    void Build(TreeData tree)
    {
        tree.Init();
        var ground = treePrefab.Instantiate(Object);
        ground.Get<Caption>()!.Text = tree.Title;
        var nodes = ground.Find("Nodes")!;
        if (tree is WorkbenchTreeData)
        {
            Add(rootPrefab!, tree, nodes);
            foreach (var tier in tree.Nodes)
                Add(nodePrefab, tier, nodes);
        }
        else
            AddBranches(tree.rootNodes, nodes);
    }

    void AddBranches(List<NodeData> siblings, SceneObject parent)
    {
        foreach (var node in siblings)
        {
            var branch = Add(nodePrefab, node, parent);
            branch.Get<UISkillsLine>()!.Join(isRoot: node.Parent == null, hasLeft: node != siblings[0], hasRight: node != siblings[^1]);
            AddBranches(node.nextNodes, branch.Find("Next")!);
        }
    }

    SceneObject Add(Template prefab, DataAsset data, SceneObject parent)
    {
        var made = prefab.Instantiate(parent);
        var button = made.GetInChildren<UITreeNodeBttn>()!;
        button.Init(data);
        treeNodeBttns.Add(button);
        return made;
    }
}
