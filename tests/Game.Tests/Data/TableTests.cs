using System.Text;
using Clipcaster.Game.Items;

namespace Clipcaster.Game.Tests.Data;

public sealed class TableTests : IDisposable
{
    readonly GameHost host = new();

    public void Dispose() => host.Dispose();

    [Fact]
    public void A_written_database_reads_back_the_same()
    {
        var db = new DAO();
        db.Inventory.Save(
            new Inventory
            {
                id_item = "two\nlines",
                amount = -3,
                purchase_date = 0.1f,
                space = InventorySpace.Bag,
                equiped = true,
            }
        );
        db.Variable.Save(new() { id = "intro", value = 7 });
        string text = db.FormatData(onlyDynamic: true);

        var copy = new DAO();
        Assert.Equal(57, copy.Load(text));
        Assert.Equal(text, copy.FormatData(onlyDynamic: true));
        Assert.Equal("two\nlines", copy.Inventory.Fill().Single().id_item);
    }

    [Fact]
    public void Rows_are_read_by_column_name_and_damaged_ones_left_out()
    {
        var db = new DAO();
        db.Load(
            "id\t9\t\n###Unknown\nid\t\n1\t\n###ItemDiscounts\ndiscount\tunknown\tid\titem_type\t\n1,5.25\tx\t4\tMonitor\t\n2\t\n\n0.5\t\t 7 \tNonsense\t\textra\t\n"
        );

        Assert.Equal([4, 7], db.ItemDiscounts.GetIdsList());
        Assert.Equal(15.25f, db.ItemDiscounts.GetByID(4)!.discount);
        Assert.Equal(InventoryItemType.Monitor, db.ItemDiscounts.GetByID(4)!.item_type);
        Assert.Equal(default, db.ItemDiscounts.GetByID(7)!.item_type);
    }

    [Fact]
    public void A_tab_in_a_text_leaves_the_other_cells_in_their_place()
    {
        var db = new DAO();
        db.ItemDynamicData.Save(new() { porperty_name = "my\tlamp", int_val = 5 });
        var copy = new DAO();
        copy.Load(db.FormatData(onlyDynamic: true));
        Assert.Equal(("my lamp", 5), (copy.ItemDynamicData.Fill()[0].porperty_name, copy.ItemDynamicData.Fill()[0].int_val));
    }

    [Fact]
    public void Rows_are_numbered_from_the_highest_key_on_and_fill_freed_places()
    {
        var db = new DAO();
        int Add(int id = 0)
        {
            var row = new UnlockedItems();
            if (id != 0)
                row.id = id;
            db.UnlockedItems.Save(row);
            return row.id;
        }

        Assert.Equal([2, 10, 12, 3, 13], [Add(), Add(10), Add(), Add(3), Add()]);
        db.UnlockedItems.DeleteData(row => row.id is 10 or 12);
        Add();
        Assert.Equal([2, 14, 3, 13], db.UnlockedItems.GetIdsList());
        Assert.Throws<ArgumentException>(() => db.UnlockedItems.GetByID(2)!.id = 2);
        Assert.Throws<ArgumentException>(() => db.ItemData.Save(new ItemData { id = "lamp" }));
    }

    [Fact]
    public void Lists_are_filtered_sorted_and_cut()
    {
        var db = new DAO();
        foreach (int amount in new[] { 3, 1, 4, 1, 5 })
            db.Inventory.Save(new Inventory { amount = amount });
        int[] Amounts(Func<Inventory, bool>? condition, Comparison<Inventory>? order, int limit) =>
            [.. db.Inventory.FillData(condition, order, limit).Select(row => row.amount)];
        static int BySize(Inventory a, Inventory b) => a.amount - b.amount;

        Assert.Equal([3], Amounts(row => row.amount > 1, null, 1));
        Assert.Equal([3, 4, 5], Amounts(row => row.amount > 1, BySize, 1));
        Assert.Equal([1, 1], Amounts(null, BySize, 2));
        Assert.Equal([3, 1, 4, 1, 5], Amounts(null, null, -1));
        Assert.Equal(5, db.Inventory.GetData(null, (a, b) => b.amount - a.amount)!.amount);
    }

    [Fact]
    public void The_cipher_keeps_to_the_files_already_written()
    {
        byte[] cipher = EncDec.Encrypt("ñ", "phrase");
        Assert.Equal("643B02B5577D2774BC4A02AB2CADC875", Convert.ToHexString(cipher));
        Assert.Equal((true, "ñ"), (EncDec.TryDecrypt(cipher, "phrase", out string text), text));
        Assert.False(EncDec.TryDecrypt(cipher, "other", out _));
        Assert.Equal((true, ""), (EncDec.TryDecryptString(EncDec.EncryptString("", "phrase"), "phrase", out text), text));
        Assert.False(EncDec.TryDecryptString("A===", "phrase", out _));
    }

    /// <summary>A plain run, a piece that repeats itself, a long one, and streams that are cut or point before their start.</summary>
    [Theory]
    [InlineData("02 616263", "abc", 1)]
    [InlineData("01 6162 4001", "ab", 3)]
    [InlineData("00 61 E0FF00", "a", 265)]
    [InlineData("02 6162", null, 0)]
    [InlineData("00 61 2005", null, 0)]
    public void Raw_packed_streams_are_read(string stream, string? piece, int times) =>
        Assert.Equal(
            piece == null ? null : string.Concat(Enumerable.Repeat(piece, times)),
            Lzf.Decompress(Convert.FromHexString(stream.Replace(" ", ""))) is { } clear ? Encoding.ASCII.GetString(clear) : null
        );

    [Fact]
    public void Packed_texts_come_back()
    {
        string text = string.Concat(Enumerable.Range(0, 200).Select(i => $"{i}\titem_food_sandwich\tBag\t\n"));
        byte[] clear = Encoding.ASCII.GetBytes(text);
        byte[] packed = Lzf.Compress(clear);
        Assert.InRange(packed.Length, 1, clear.Length / 3);
        Assert.Equal(clear, Lzf.Decompress(packed));

        // A file is enciphered first and packed then.
        byte[] file = Encryptor.EncryptData(text);
        Assert.Equal(EncDec.Encrypt(text, EncDec.password_stored), Lzf.Decompress(file));
        Assert.Equal((text, ""), (Encryptor.DecryptData(file), Encryptor.DecryptData(file[..^1])));
    }
}
