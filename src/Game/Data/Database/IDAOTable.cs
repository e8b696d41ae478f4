using System.Text;

namespace Clipcaster.Game.Data;

/// <summary>What the database asks of each of its tables.</summary>
public interface IDAOTable
{
    void Clean();
    string GetName();

    /// <summary>Takes the line of column names that the following rows keep to.</summary>
    void FillTranslator(ReadOnlySpan<char> campos);

    /// <summary>Adds one row, in place of the row that has its key.</summary>
    void AddParseData(ReadOnlySpan<char> lineData);

    /// <summary>Appends the table's section to a table text.</summary>
    void FormatData(StringBuilder text);

    /// <summary>Called when a table text has delivered all rows of this table.</summary>
    void FinishLoad();
    bool IsReadOnly();

    /// <summary>Adds what a save from an earlier version lacks of the shipped table: rows by their key, and cells of later columns.</summary>
    void TakeNews(IDAOTable shipped);
    int Count { get; }
    IEnumerable<string> ColumnNames { get; }

    /// <summary>Why this text cannot stand in this column, or null when it can.</summary>
    string? FindProblem(string column, string cell);
}
