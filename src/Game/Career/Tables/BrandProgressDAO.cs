/*
 * Table of BrandProgress rows, keyed by int rather than brand, and writable.
 */
using Clipcaster.Game.Data;

namespace Clipcaster.Game.Career.Tables;

public sealed class BrandProgressDAO(DAO db) : DAOTable<BrandProgress, int>(db, isReadOnly: false);
