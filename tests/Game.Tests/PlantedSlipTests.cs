/*
 * Plants known mistakes in a copy of the game's content and proves that the content check reports
 * them. Two tables hold the slips: XML fragments with a wrapper to put them in, and whole files of
 * table rows, variables or translated texts. The test writes them into the copy, changes three
 * files that are there already, starts a host on the copy and runs the check once. It then
 * searches the one list of errors for what was expected. The order matters: files first, then the
 * host, then the check. A further slip needs just another tuple in one of the tables.
 */
namespace Clipcaster.Game.Tests;

/// <summary>The mistakes that authors make, each in a file of its own beside the real content. The check must tell every one.</summary>
public sealed class PlantedSlipTests
{
    /// <summary>
    /// Wraps slips that belong in a dialogue. The mark {0} is filled by plain text replacement, not
    /// by string formatting, so a slip's own braces, as in {name:playr}, reach the file as they
    /// stand. Nodes that are put in together share one graph: the line 'ask' and the GoTo to 'aks'
    /// need that for the near miss.
    /// </summary>
    const string Talk = "<DialogueGraph>{0}</DialogueGraph>";
    /// <summary>
    /// The step 'first' gives slips something real to refer to: step='first' finds it, step='frist'
    /// does not, and a second step with the id 'first' is the duplicate that one slip expects to be
    /// told. Renaming it would break that slip. Steps that a slip brings come after it, in the
    /// order written, which counts where a message speaks of "the one before it", as for 'again'
    /// after 'jump'.
    /// </summary>
    const string Mission =
        "<MissionLogic localeGoal='_ui_jukebox' localeDescription='_ui_jukebox'><MissionStep id='first' text='_ui_jukebox' />{0}</MissionLogic>";
    /// <summary>
    /// Components and child objects go straight into this object, so a slip can set them side by
    /// side: a PlaySound next to a UIButtonBase gives 'this.PlayUiSond(door)' a target whose real
    /// operation can be suggested. The object itself has no name. Slips that need a named one bring
    /// a child, as 'Door' is brought for 'Dor'.
    /// </summary>
    const string Thing = "<Object>{0}</Object>";
    /// <summary>
    /// The part 'Seat' is there to be narrowly missed: the paint 'Wood Saet' has to bring the
    /// suggestion 'Seat', so the part's name and that expectation must change together. The shape
    /// of the slip follows the part it refers to.
    /// </summary>
    const string Model = "<Model><ModelPart name='Seat' colour='#FFFFFF' />{0}</Model>";
    /// <summary>
    /// Puts the slip into a clip that has an owner, so that tracks and events can be held against a
    /// known object. That object has an Animator and no children, which leaves 'Lid' and
    /// 'Light.Range' without a match. A clip in a file of its own has no owner, and the message
    /// differs: "No component has an operation 'Stepp'" there, "has no operation 'PickItem'" here.
    /// </summary>
    const string Animated = "<Object><Animator><controller><AnimatorState name='Open'><clip>{0}</clip></AnimatorState></controller></Animator></Object>";
    /// <summary>
    /// The replacement gives back the slip unchanged. It serves slips that bring their own root
    /// element, be it a single asset or an Assets or Scene root around several objects.
    /// </summary>
    const string Alone = "{0}";

    /// <summary>
    /// Within is the wrapper, Mistake what goes into it, and Told a piece of the expected message,
    /// matched with its exact case. The place in the list, from 0, names the file: the second slip
    /// becomes Planted/Slip1.xml. Inserting one renumbers those after it, so messages that quote
    /// the file's name are cut off at 'Slip, before the number. The folder counts too, since a
    /// Reaction is told off for not lying in Reactions. Some slips hang on numbers: 8-19 and 17-23
    /// overlap from 17, hence "at 17 o'clock".
    /// </summary>
    static readonly (string Within, string Mistake, string Told)[] assets =
    [
        // Names of the game.
        (Alone, "<GameStateUIGeneric playerStateOnCancel='GameStateUISetings' />", "There is no GameStateBase 'GameStateUISetings'"),
        (Talk, "<SetGlobalVariable globalVar='scooter_mountd' value='1' />", "There is no variable 'scooter_mountd'"),
        (Talk, "<WarpPlayerAction destinationWalkpoint='Home_StreetPort_Entre' />", "There is no walk point 'Home_StreetPort_Entre'"),
        (Thing, "<SceneConfig sceneArt='Home_Basik' />", "There is no place 'Home_Basik'"),
        (Thing, "<SceneConfig sceneType='Shop_Lumen' sceneStyle='Outdoor' />", "The table Scene says otherwise of Shop_Lumen"),
        (Thing, "<UICommonShortcutIcon action='Walking.Intract' />", "There is no input action 'Walking.Intract'"),
        (Talk, "<GiveItemAction item='item_food_sandwitch' />", "There is no item 'item_food_sandwitch'"),
        (Talk, "<PlaySoundAction audioName='voice_cheer' />", "There is no sound effect 'voice_cheer'"),
        (
            Talk,
            "<SetGlobalVariable globalVar='scooter_mounted'><value><GameBalanceVariable varName='Cash' /></value></SetGlobalVariable>",
            "There is no balance number 'Cash'"
        ),
        (Thing, "<InterestObject trends='Grafiti' />", "TrendName has no value 'Grafiti'"),
        (Alone, "<Reaction missionName='story_skipp_it' />", "There is no MissionLogic 'story_skipp_it'"),
        (Alone, "<Reaction reactionTier='TierMedium' />", "There is no ReactionTierData 'TierMedium'. There are TierPoor, TierCommon"),
        (Alone, "<Reaction effectID='99' />", "ReactionEffects has no row 99"),
        (Alone, "<Reaction />", "only if it lies in the folder Reactions"),
        (Thing, "<AudioSource group='Effects' />", "The mixer has no group 'Effects'"),
        (Thing, "<PlaySound whenShown='notificaton' />", "There is no sound 'notificaton'"),
        (Alone, "<CalendarEvent><payload><TimeFrame hours='8 to 20' /></payload></CalendarEvent>", "8 to 20"),
        (Thing, "<Object tag='Playr' />", "There is no tag 'Playr'"),
        (Thing, "<Object layer='Marcs' />", "There is no layer 'Marcs'"),
        (Thing, "<Camera layers='-CaptureCamOnyl' />", "There is no layer 'CaptureCamOnyl'"),
        (Thing, "<LayersCamCulling layersToDisable='Marks, Tooltps' />", "There is no layer 'Tooltps'"),
        (Thing, "<NavArea kind='Wod' />", "There is no kind of ground 'Wod'"),
        (Thing, "<UIHighlight><HighlightData key='monocycle_activ' /></UIHighlight>", "There is no highlight 'monocycle_activ'"),
        (Thing, "<IconsManager><ownTrendIcons><Sprite name='Grafiti' icon='Spray' /></ownTrendIcons></IconsManager>", "There is no trend 'Grafiti'"),
        (
            Thing,
            "<IconsManager><challengeTypesIcons><Sprite name='Othr' icon='Spray' /></challengeTypesIcons></IconsManager>",
            "There is no icon of a challenge"
        ),
        (Alone, "<ValidItemTypeFilter filterTag='Vintage' />", "No item has the tag 'Vintage'"),
        (Alone, "<Controls paths='Keyboard/e, Gamepad/buttonSuoth' />", "No device has a key or button 'Gamepad/buttonSuoth'"),
        (Alone, "<Song form='A'><SongSection name='A' chords='C | Hm' /></Song>", "has no chord 'Hm'"),
        // Texts.
        (Thing, "<InteractiveContextual label='_ui_shortcuts_ligh' />", "There is no text '_ui_shortcuts_ligh'"),
        (Thing, "<InteractiveContextual label='ui_shortcuts_lights' />", "There is no text 'ui_shortcuts_lights'"),
        (Thing, "<Label text='_iu_jukebox' />", "There is no text '_iu_jukebox'"),
        (Talk, "<Line en='Hello.' />", "The words in 'es' are missing"),
        (Talk, "<Line en='{name:playr}!' es='¡{name:playr}!' />", "There is no name 'playr'"),
        (Talk, "<Line en='{key:Walking.Map}' es='{key:Walking.Map}' />", "There is no input action 'Walking.Map'"),
        (Talk, "<Line en='{trend:Soop}' es='{trend:Soop}' />", "There is no trend 'Soop'"),
        // Graphs.
        (Talk, "<Line emotion='hapy' text='_ui_jukebox' />", "There is no DialogueEmotion 'emotion_hapy'"),
        (Talk, "<Line id='ask' text='_ui_jukebox' /><GoTo node='aks' />", "'aks'"),
        (Mission, "<EntryEvent eventTriggered='ItemBougt'><NextStepAction /></EntryEvent>", "'ItemBougt'"),
        (
            Mission,
            "<MissionStep id='a'><talk><FirstTimeCondition id='met' /></talk></MissionStep><MissionStep id='b'><talk><Stop /></talk></MissionStep>",
            "which would change with the order"
        ),
        (Mission, "<EntryStep step='frist'><NextStepAction /></EntryStep>", "'frist'"),
        (Mission, "<EntryStep step='first'><SetLocalVariable varName='Count' value='1' /></EntryStep>", "'Count'"),
        (
            Thing,
            "<VisualLogicListener><logic><EntryInitLogic><DestroyObjectAction gameObjectBindKey='lamp' /></EntryInitLogic></logic></VisualLogicListener>",
            "There is no bound object 'lamp'"
        ),
        (Mission, "<MissionStep id='look' text='_ui_jukebox' thing='SpotQay' />", "There is no object 'SpotQay'. Did you mean 'SpotQuay'?"),
        (Mission, "<EntryStep step='first'><ShowWorldTooltip GameObjectName='RoseBd' /></EntryStep>", "There is no object 'RoseBd'"),
        (Mission, "<MissionStep id='first' text='_ui_jukebox' />", "has two steps called 'first'"),
        (Mission, "<MissionStep id='ask' text='_ui_jukebox'><talk><Line en='Hm.' es='Hm.' /></talk></MissionStep>", "needs the npc who says it"),
        (Mission, "<MissionStep id='vlog' text='_story_skip_it_port' spot='town_port' />", "The text of the step 'vlog' names hours"),
        (
            Mission,
            "<MissionStep id='darts' text='_side_unicycle_darts' spot='center_lumen' />",
            "The text '_side_unicycle_darts' of the step 'darts' says 12-3, but its hours are 10-20"
        ),
        (Mission, "<MissionStep id='late' text='_friend_kathia_tell' spot='center_lumen' npc='Runa' />", "says 20-2, but its hours are 10-20"),
        (
            Mission,
            "<MissionStep id='roses' text='_ui_jukebox' spot='hall_garden' />"
                + "<EntryEvent eventTriggered='PostPublished'><AtStepCondition step='roses'><NextStepAction /></AtStepCondition></EntryEvent>",
            "The drone is at work in the step 'roses'"
        ),
        (Mission, "<MissionStep id='reel' text='_story_premiere_stream' spot='town_hall' />", "The text of the step 'reel' names hours"),
        (
            Mission,
            "<MissionStep id='chime' text='_ui_jukebox' /><EntryEvent eventTriggered='HourChanged'>"
                + "<AtStepCondition step='chime'><TimeFrameCondition frame='15-16'><NextStepAction /></TimeFrameCondition><Stop /></AtStepCondition></EntryEvent>",
            "The step 'chime' ends only at some hours"
        ),
        (
            Mission,
            "<MissionStep id='splash' text='_ui_jukebox' /><EntryEvent eventTriggered='DanceStarted'>"
                + "<AtStepCondition step='splash'><WeatherCondition weather='Rain'><NextStepAction /></WeatherCondition><Stop /></AtStepCondition></EntryEvent>",
            "The step 'splash' ends only in one weather"
        ),
        (
            Mission,
            "<MissionStep id='jump' text='_ui_jukebox' /><MissionStep id='again' text='_ui_jukebox' /><EntryEvent eventTriggered='ExerciseDone'>"
                + "<AtStepCondition step='jump, again'><FirstTimeDayCondition _firstTimeDayID='planted'><NextStepAction /></FirstTimeDayCondition><Stop /></AtStepCondition>"
                + "</EntryEvent>",
            "The step 'again' does not end on the day of the one before it"
        ),
        // What reads well and makes no sense.
        (Alone, "<StoryMissionLogic localeGoal='_ui_jukebox' localeDescription='_ui_jukebox' />", "Nothing opens the mission 'Slip"),
        (
            Alone,
            "<StoryMissionLogic localeGoal='_ui_jukebox' localeDescription='_ui_jukebox'><MissionStep id='first' text='_ui_jukebox' /></StoryMissionLogic>",
            "Nothing ends a step of the mission 'Slip"
        ),
        (Alone, "<StoryMissionLogic localeGoal='_ui_jukebox' localeDescription='_ui_jukebox' moneyReward='-40' />", "has a 'moneyReward' of -40"),
        (
            Alone,
            "<StoryNPCPathCalendar><PathCalendar TimeFrame='8-19' WalkPoint='StreetPort_Stall_Keeper' /><PathCalendar TimeFrame='17-23' WalkPoint='Ancla_Stool_1' />"
                + "</StoryNPCPathCalendar>",
            "both at StreetPort_Stall_Keeper and at Ancla_Stool_1 at 17 o'clock"
        ),
        (Alone, "<DeliveryLogic localeGoal='_ui_jukebox' localeDescription='_ui_jukebox' minSubs='300' maxSubs='200' />", "is for nobody"),
        (
            Alone,
            "<DeliveryLogic localeGoal='_ui_jukebox' localeDescription='_ui_jukebox' minMoneyReward='90' maxMoneyReward='50' />",
            "pays 90 at least and 50 at most"
        ),
        (Mission, "<MissionStep id='sails' text='_ui_jukebox' spot='center_lumen' npc='Edgar' />", "Edgar is never at center_lumen"),
        (
            Alone,
            "<StoreCatalogue title='_ui_jukebox' subtitle='_ui_jukebox'><CatalogueItemData><FilterData stock='Limited' /></CatalogueItemData></StoreCatalogue>",
            "with a dailyStock of 0"
        ),
        (Alone, "<CalendarEvent><payload><TimeFrame hours='12-12' /></payload></CalendarEvent>", "'12-12' is no ShownHours"),
        (Talk, "<Line en='Come with me.' es='Come with me.' />", "These words are still English: they say \"with\""),
        (Talk, "<UnlockReactionAction reaction='BigWave' />", "A new game has the card 'BigWave' already"),
        // Objects that name each other.
        (
            Thing,
            "<Object name='Door'><PlaySound /></Object><UIButtonBase onClick='Dor.PlayUISound(door)' />",
            "There is no object 'Dor' here. Did you mean 'Door'?"
        ),
        (Thing, "<PlaySound /><UIButtonBase onClick='this.PlayUiSond(door)' />", "has no operation 'PlayUiSond'. Did you mean 'PlayUISound'?"),
        (Thing, "<PlaySound /><UIButtonBase onClick='this.PlayUISound(dor)' />", "There is no sound 'dor'"),
        (Thing, "<UIButtonBase onClick='@ItemBougt.Broadcast' />", "There is no DataAsset 'ItemBougt'"),
        (Thing, "<Object name='Text' /><UITabElement label='Text' />", "'Text' has no Label"),
        (Thing, "<MissionFind />", "MissionFind needs its 'thing'"),
        (Thing, "<Object template='Tab' />", "There is no object 'Tabs' here"),
        (Alone, "<Scene><Object><MissionFind thing='Shell' /></Object></Scene>", "There is no object 'Shell' here"),
        (
            Alone,
            "<Assets><Object name='Plain'><UITabElement label='Txet' /></Object><Object name='Bare' template='Plain'><UITabElement label='' /></Object></Assets>",
            "There is no object 'Txet' here"
        ),
        (
            Alone,
            "<Assets><Object name='Heart'><UIWorldTooltipsHeart /></Object>"
                + "<Object name='FullHeart' template='Heart'><Picture /><UIWorldTooltipsHeart filledIcon='this' /></Object>"
                + "<Object name='Hearts'><UIWindowTabs tabPrefab='Heart' /></Object></Assets>",
            "UIWorldTooltipsHeart needs its 'filledIcon'"
        ),
        // Models and animations.
        (Thing, "<ModelRenderer model='LightSwitch' colours='Lever #FFFFFF' />", "has no part 'Lever'"),
        (Thing, "<Palette colours='Lever #FFFFFF' /><ModelRenderer model='LightSwitch' />", "No model within has a part 'Lever'"),
        (Model, "<Group><Box paint='Wood Saet' /></Group>", "There is no part or colour 'Saet'. Did you mean 'Seat'?"),
        (Model, "<Plate picture='Postre' />", "There is no Drawing 'Postre'"),
        (Model, "<Use model='LightSwich' />", "There is no Model 'LightSwich'"),
        (Alone, "<DialogueEmotion><animation animation='Feint' /></DialogueEmotion>", "There is no animation 'Feint'"),
        (Alone, "<DialogueEmotion face='hapy' />", "There is no FaceExpression 'face_hapy'"),
        (Alone, "<DialogueEmotion onDrone='DroneNot' />", "There is no animation of the drone 'DroneNot'"),
        (Alone, "<AnimatorController><AnimatorState name='Open' next='Shut' /></AnimatorController>", "has no state 'Shut'"),
        (Alone, "<AnimationClip><ClipEvent call='Stepp' /></AnimationClip>", "No component has an operation 'Stepp'"),
        (Animated, "<FieldTrack target='Lid' field='rotation' />", "moves 'Lid'"),
        (Animated, "<FieldTrack field='rotaton' />", "moves 'rotaton'"),
        (Animated, "<FieldTrack field='Light.Range' />", "moves 'Light.Range'"),
        (Animated, "<ClipEvent call='PickItem' />", "has no operation 'PickItem'"),
        (Alone, "<AnimationClip><ClipEvent call='React' asset='HooksPhone' /></AnimationClip>", "No component has an operation 'React'"),
        (Alone, "<AnimatorController><AnimatorState name='Walk' blend='Forwrd' /></AnimatorController>", "has no parameter 'Forwrd'"),
        (
            Alone,
            "<AnimatorController><AnimatorState name='Open' /><AnimatorTransition to='Open' when='!shut' /></AnimatorController>",
            "has no parameter 'shut'"
        ),
        (
            Thing,
            "<TimelinePlayer><timeline><TimelineTrack><ClipEvent call='Reveal' /></TimelineTrack></timeline></TimelinePlayer>",
            "has no operation 'Reveal'"
        ),
    ];

    /// <summary>
    /// These are complete files, written as they stand without a wrapper, so the {0} in "Player {0}
    /// wins!" stays in the text. The first line names the columns and tabs part them, except in
    /// spaces.tsv, whose slip is the double spaces. A file under tables/ adds its rows to the table
    /// its folder is named after, so a slip may clash with real rows: "Row 1" is not in twice.tsv,
    /// which holds just 9002. Hours are compared by value: 10am to 10pm is 10-22, against 10-20 for
    /// center_arcadia, and "noon–8pm" is 12-20, against 12-3 in the Spanish.
    /// </summary>
    static readonly (string File, string Lines, string Told)[] rows =
    [
        ("tables/ClipcastersGift/planted.tsv", "id\titem\n9001\titem_gift_poetri", "There is no item 'item_gift_poetri'"),
        (
            "tables/ClipcastersGift/twice.tsv",
            "id\tid_clipcaster\titem\n9002\tXavier\titem_food_coffee",
            "Row 1 says already how Xavier likes 'item_food_coffee'"
        ),
        ("tables/GoalsMilestones/planted.tsv", "id\tid_reaction_reward\n9001\tMakeovr", "There is no Reaction 'Makeovr'"),
        ("tables/StreammingInputPatterns/planted.tsv", "id\tFirstInput\n9001\trihgt", "PatternInput has no value 'rihgt'"),
        ("tables/ItemData/planted.tsv", "id\treceiver\nitem_planted\tEdgar, Toe", "ClipcasterID has no value 'Toe'"),
        ("tables/ItemData/tagged.tsv", "id\tfilter_tags\nitem_tagged\tTramCrewPak", "There is no item set 'TramCrewPak'"),
        ("tables/ItemData/short.tsv", "type\tid\nFood", "There is no text '_'"),
        ("tables/ItemData/mute.tsv", "id\nitem_mute", "There is no text '_item_mute_desc'"),
        ("tables/GameBalance/planted.tsv", "id\tvalue\nPlanted", "'Planted' has no value"),
        ("tables/Variable/planted.tsv", "id\tvalue\nscooter_mountd\t1", "There is no variable 'scooter_mountd'"),
        ("tables/ItemData/cheap.tsv", "id\tprice\nitem_cheap\t-10", "There is no price of -10"),
        ("tables/ItemData/orphan.tsv", "id\tunlock\nitem_orphan\tNotForSale", "Nobody sells or gives the item 'item_orphan'"),
        ("variables/planted.tsv", "name\tmeaning\nplanted_variable\tNothing.", "Nothing sets the variable 'planted_variable'"),
        ("locales/english.tsv", "key\tEN\tES\n_english\tMind the gap\tMind the gap", "is still English in ES"),
        ("locales/same.tsv", "key\tEN\tES\n_same\tPlayer {0} wins!\tPlayer {0} wins!", "is still English in ES: it says \"wins\""),
        ("locales/hours.tsv", "key\tEN\tES\n_hours\tLumen (noon–8pm)\tLumen (de 12 a 3 de la madrugada)", "'_hours' tells other hours in ES"),
        (
            "locales/tour.tsv",
            "key\tEN\tES\n_tour\tArcadia, open from 10am to 10pm.\tArcadia, de 10 a 22.",
            "'_tour' says 10-22, but the hours of center_arcadia are 10-20"
        ),
        ("locales/spaces.tsv", "key  EN  ES\n_spaced  Knot  Nudo", "with tabs between them"),
        ("locales/planted.tsv", "key\tEN\tES\n_planted\t{var:Cash}\t{var:Cash}", "There is no balance number 'Cash'"),
    ];

    /// <summary>
    /// Since one run covers the slips together, they share a single body of content, and names that
    /// a slip declares, such as item_planted, must not make another slip's mistake valid. Slips of
    /// the first table get their path and full text here, while rows already have that shape, so
    /// both can be written and judged alike.
    /// </summary>
    [Fact]
    public void The_check_tells_each_with_its_file_and_line()
    {
        (string File, string Text, string Told)[] planted =
        [
            .. assets.Select((slip, number) => ($"Planted/Slip{number}.xml", slip.Within.Replace("{0}", slip.Mistake), slip.Told)),
            .. rows,
        ];
        // Declared before the host, and so disposed after it: the folder the host works on
        // outlives the host, also when an assertion fails.
        using var content = new ContentCopy();
        foreach (var (file, text, _) in planted)
            content.Write(file, text);
        // These three mistakes need existing content, because they consist in something going
        // missing. The first new name is close to the lost one and should be suggested. "Stars" is
        // too far from its old name for that. The third turns a passage away from Lumen_Exit, so
        // that none leads to Shop_Lumen. If the real files rename these entries, the texts here
        // must follow.
        content.Replace("tables/GameBalance/player.tsv", "StartupMoneyDefault", "StartupMonyDefault");
        content.Replace("tables/GameBalance/career.tsv", "SkillPointsStarsMultiplier", "Stars");
        content.Replace("World/ScenePaths.xml", "to=\"Lumen_Exit\"", "to=\"Arcadia_Exit\"");

        // The same folder is passed for both arguments. The host has to be up before the check,
        // which takes no arguments and works on the content the host was started with. By now the
        // planted files and replacements are on disk, so it makes no difference when the host
        // reads them.
        using var host = new GameHost(new GameFolders(content.Folder, content.Folder));
        var found = ContentCheck.Run();
        Assert.Contains(
            new ContentError("tables/GameBalance/player.tsv", 2, "GameBalance has no row 'StartupMoneyDefault'. Is 'StartupMonyDefault' meant to be it?"),
            found
        );
        Assert.Contains(new ContentError("tables/GameBalance", 0, "GameBalance has no row 'SkillPointsStarsMultiplier'."), found);
        Assert.Contains(found, error => error.Message.Contains("No passage of ScenePaths.xml leads to Shop_Lumen"));
        Assert.All(
            planted,
            slip =>
            {
                // What an included template lacks is told where it asks for it.
                var told = found.Where(error => error.Line > 0 && (error.File == slip.File || slip.Text.Contains("template=")));
                Assert.True(told.Any(error => error.Message.Contains(slip.Told)), $"{slip.Text}\n{string.Join('\n', told)}");
            }
        );
    }
}
