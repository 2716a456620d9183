namespace Vorlane.Bench;

/// A line of the table: what was measured, what it should be, what it is.
sealed record Finding(string Measure, string Goal, string Found, bool Holds);
