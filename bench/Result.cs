namespace Vorlane.Bench;

/// <summary>A row of the results: what was measured, its limit, the value found, and whether it is within the limit.</summary>
sealed record Result(string Measure, string Limit, string Value, bool IsWithinLimit);
