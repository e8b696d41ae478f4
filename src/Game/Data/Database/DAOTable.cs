using System.Text;

namespace Clipcaster.Game.Data;

/// <summary>
/// A table of the game's database. Static tables hold shipped content and only change by loading;
/// the others hold the player's state and are what a save consists of.
/// </summary>
public abstract class DAOTable<TRecord, TKey>(DAO db, bool isReadOnly, string? name = null) : IDAOTable
    where TRecord : DAOData<TKey>, new()
    where TKey : notnull
{
    readonly string tableName = name ?? typeof(TRecord).Name;
    List<TRecord>? dataList;

    // The columns that the cells of the present section belong to, by position; none for unknown names.
    Column<TRecord>?[] translator = [];

    // The highest number given or read so far. The first automatic number is therefore 2.
    int au = 1;

    protected DAO db { get; } = db;

    /// <summary>
    /// The records by key. A new one fills the place freed last, so whoever wants them in the order in which they came sorts them by
    /// number.
    /// </summary>
    protected Dictionary<TKey, TRecord> data { get; } = [];

    public int Count => data.Count;
    public IEnumerable<string> ColumnNames => Columns<TRecord>.All.Select(column => column.Name);

    public string? FindProblem(string column, string cell) => Columns<TRecord>.All.FirstOrDefault(known => known.Name == column)?.FindProblem(cell);

    public string GetName() => tableName;

    public bool IsReadOnly() => isReadOnly;

    /// <summary>The record of this key, or none.</summary>
    public TRecord? GetByID(TKey _pk) => data.GetValueOrDefault(_pk);

    /// <summary>The first record that meets the condition, or none.</summary>
    public TRecord? First(Func<TRecord, bool> condition)
    {
        foreach (var record in data.Values)
            if (condition(record))
                return record;
        return null;
    }

    /// <summary>The last record that meets the condition, or none.</summary>
    public TRecord? Last(Func<TRecord, bool> condition)
    {
        TRecord? last = null;
        foreach (var record in data.Values)
            if (condition(record))
                last = record;
        return last;
    }

    /// <summary>A new list of all records that meet the condition.</summary>
    public List<TRecord> All(Func<TRecord, bool> condition)
    {
        var found = new List<TRecord>();
        foreach (var record in data.Values)
            if (condition(record))
                found.Add(record);
        return found;
    }

    /// <summary>All records. The list is shared until the next write: copy it before changing it or the table.</summary>
    public List<TRecord> Fill() => dataList ??= [.. data.Values];

    public List<TKey> GetIdsList(Func<TRecord, bool>? pred = null) => [.. Fill().Where(pred ?? (_ => true)).Select(record => record.id)];

    /// <summary>
    /// A new list of the records that meet the condition, shuffled or else sorted, cut to a limit of 2 or more.
    /// A limit of 1 only counts for a condition alone: then the search ends at the first match.
    /// </summary>
    public List<TRecord> FillData(Func<TRecord, bool>? pred = null, Comparison<TRecord>? comp = null, int limit = 0, bool isShuffle = false)
    {
        List<TRecord> found;
        if (pred == null)
            found = [.. Fill()];
        else if (comp == null && limit == 1 && !isShuffle)
            found = First(pred) is { } first ? [first] : [];
        else
            found = All(pred);

        if (isShuffle)
            found.Shuffle();
        else if (comp != null)
            found.Sort(comp);
        if (limit >= 2 && found.Count > limit)
            found.RemoveRange(limit, found.Count - limit);
        return found;
    }

    /// <summary>The first record of <see cref="FillData"/>, or none.</summary>
    public TRecord? GetData(Func<TRecord, bool>? pred = null, Comparison<TRecord>? comp = null, bool isShuffle = false) =>
        FillData(pred, comp, 1, isShuffle).FirstOrDefault();

    /// <summary>Changes the records that meet the condition, in place.</summary>
    public void UpdateData(Action<TRecord>? _updateFunc, Func<TRecord, bool>? pred = null)
    {
        if (_updateFunc == null)
            return;
        foreach (var record in FillData(pred))
            _updateFunc(record);
    }

    public void DeleteData(Func<TRecord, bool>? pred = null)
    {
        foreach (var record in FillData(pred))
            Delete(record);
    }

    /// <summary>Stores the record itself under its key. With <paramref name="autoinc"/> a record without number gets the next one.</summary>
    public virtual void Save(TRecord o, bool autoinc = true)
    {
        ThrowIfReadOnly();
        if (autoinc)
            AutoIncrement(o);
        Store(o);
    }

    /// <summary>Removes the record of this key; false when there is none.</summary>
    public virtual bool Delete(TRecord o)
    {
        ThrowIfReadOnly();
        if (!data.Remove(o.id, out var stored))
            return false;
        dataList = null;
        WhenRemoved(stored);
        return true;
    }

    public virtual void Clean()
    {
        data.Clear();
        dataList = null;
    }

    public virtual void FinishLoad() { }

    public void FillTranslator(ReadOnlySpan<char> campos)
    {
        string[] names = campos.Trim().ToString().Split('\t');
        translator = new Column<TRecord>?[names.Length];
        foreach (var column in Columns<TRecord>.All)
        {
            int position = Array.IndexOf(names, column.Name);
            if (position >= 0)
                translator[position] = column;
        }
    }

    public virtual void AddParseData(ReadOnlySpan<char> lineData)
    {
        int cells = lineData.Count('\t') + 1;
        var record = new TRecord();
        if (cells >= translator.Length)
            foreach (var column in translator)
            {
                int end = lineData.IndexOf('\t');
                column?.Read(record, end < 0 ? lineData : lineData[..end]);
                lineData = lineData[(end + 1)..];
            }
        if (cells < translator.Length || record.id is null)
        {
            Log.Info($"Wrong parse data {tableName} {cells} {translator.Length}");
            return;
        }

        Store(record);
        if (record is DAOData<int> numbered)
            au = Math.Max(au, numbered.id);
    }

    public void FormatData(StringBuilder text)
    {
        text.Append("###").Append(tableName).Append('\n').Append(Columns<TRecord>.Line).Append('\n');
        foreach (var record in data.Values)
        {
            foreach (var column in Columns<TRecord>.All)
            {
                column.Write(record, text);
                text.Append('\t');
            }
            text.Append('\n');
        }
        text.Append('\n');
    }

    public virtual void TakeNews(IDAOTable shipped)
    {
        var added = Columns<TRecord>.All.Except(translator).ToList();
        foreach (var news in ((DAOTable<TRecord, TKey>)shipped).data.Values)
            if (GetByID(news.id) is not { } mine)
                Save(news);
            else
                foreach (var column in added)
                    column!.Copy(news, mine);
    }

    /// <summary>Makes all further automatic numbers higher than this one.</summary>
    protected void SkipNumbersUpTo(int number) => au = Math.Max(au, number);

    /// <summary>Called when a record has been stored, for tables that keep an index.</summary>
    protected virtual void WhenStored(TRecord o) { }

    /// <summary>Called when a record has been deleted or replaced.</summary>
    protected virtual void WhenRemoved(TRecord o) { }

    void Store(TRecord o)
    {
        if (data.TryGetValue(o.id, out var former))
            WhenRemoved(former);
        data[o.id] = o;
        dataList = null;
        WhenStored(o);
    }

    void AutoIncrement(TRecord o)
    {
        if (o is not DAOData<int> numbered)
            return;
        if (numbered.id == 0)
            numbered.id = ++au;
        else if (numbered.id >= au)
            au = numbered.id + 1;
    }

    void ThrowIfReadOnly()
    {
        if (isReadOnly)
            throw new ArgumentException("no puedes cambiar el valor de una tabla estatica", "estatica");
    }
}
