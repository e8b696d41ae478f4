/*
 * Gives keyed access to the HackingEffectsGameBalance rows by HackerEffect, in a table opened
 * read-only.
 */
namespace Clipcaster.Game.Data.Tables;

public sealed class HackingEffectsGameBalanceDAO(DAO db) : DAOTable<HackingEffectsGameBalance, HackerEffect>(db, isReadOnly: true);
