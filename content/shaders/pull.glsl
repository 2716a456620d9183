// Large things behind the fights are painted with few, long strokes of a wet brush.

float pixel; // size of a pixel in world units; main has to set it

// Returns 1 inside of an edge and 0 outside. The edge is one pixel wide. inside: distance from it in world units, negative outside.
float sharp(float inside) { return clamp(inside / pixel + 0.5, 0.0, 1.0); }

// Returns the ink of a stroke along the x axis of p: solid where the brush is wet, long threads with bare paper between them where it runs dry. load:
// from 1 (wet) to 0 (dry).
float pull(vec2 p, float load) {
    float hair = 0.35 * noise(vec2(p.x * 0.07, p.y * 4.0)) + 0.4 * noise(vec2(p.x * 0.13, p.y * 11.0)) + 0.25 * noise(vec2(p.x * 0.2, p.y * 27.0));
    return smoothstep(-0.04, 0.04, load - hair) * (1.15 - 0.5 * hair);
}

// Returns a line along an edge, from 0 to 1. inside: distance from the edge; thick: thickness of the line; in world units.
float pressedLine(float inside, float thick) { return sharp(thick - inside) * clamp(thick / pixel - 1.0, 0.0, 1.0); }

// Returns how far inside of a bracket this is, negative outside: two arms on a post that carry a beam, the upper one longer, with ends that bend
// upwards.
// p: offset from the middle of the post, and down from the beam, in half widths of the post. up: set to the height within the arm, from 0 at its
// lower edge to 1 at its upper one.
float bracket(vec2 p, out float up) {
    float lower = step(1.05, p.y), bent = abs(p.x) / mix(3.4, 2.1, lower), high = 0.85 * (1.0 - pow(bent, 6.0)), down = p.y - 1.1 * lower;
    up = 1.0 - max(down, 0.0) / max(high, 0.3);
    return min(high - down, down + 1.0 - lower);
}

// Returns the ink on an arm of a bracket: a stroke of a wet brush, with a little light on its upper edge. up: see bracket.
float armed(float x, float up) { return 0.3 + 1.3 * pull(vec2(x, 0.7 * up), 1.35 - up); }
