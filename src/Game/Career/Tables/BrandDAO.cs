/*
 * Table of Brand rows, keyed by BrandID and opened read-only.
 */
using Clipcaster.Game.Data;

namespace Clipcaster.Game.Career.Tables;

public sealed class BrandDAO(DAO db) : DAOTable<Brand, BrandID>(db, isReadOnly: true);
