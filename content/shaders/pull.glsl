// What stands behind fights is drawn with few, long pulls of a loaded brush.

float pixel; // in units

float sharp(float inside) { return clamp(inside / pixel + 0.5, 0.0, 1.0); }

// What the hairs of a brush leave that is pulled along p.x: closed where it has ink, long threads with bare paper between them where it runs dry.
// load: 1 wet, 0 dry.
float pull(vec2 p, float load) {
    float hair = 0.35 * noise(vec2(p.x * 0.07, p.y * 4.0)) + 0.4 * noise(vec2(p.x * 0.13, p.y * 11.0)) + 0.25 * noise(vec2(p.x * 0.2, p.y * 27.0));
    return smoothstep(-0.04, 0.04, load - hair) * (1.15 - 0.5 * hair);
}

// A line along a border, so thick where the brush is pressed. inside: how far inside of it this is.
float pressedLine(float inside, float thick) { return sharp(thick - inside) * clamp(thick / pixel - 1.0, 0.0, 1.0); }

// How far inside of two arms this is that lie on a post and carry a beam, the upper one the longer. Their ends bend up.
// p: from the middle of the post, and down from the beam, in half widths of the post. up: from 0 at the lower border of an arm to 1 at the upper one.
float bracket(vec2 p, out float up) {
    float lower = step(1.05, p.y), bent = abs(p.x) / mix(3.4, 2.1, lower), high = 0.85 * (1.0 - pow(bent, 6.0)), down = p.y - 1.1 * lower;
    up = 1.0 - max(down, 0.0) / max(high, 0.3);
    return min(high - down, down + 1.0 - lower);
}

// The ink on an arm: one pull of a wet brush, with a little light on its upper edge.
float armed(float x, float up) { return 0.3 + 1.3 * pull(vec2(x, 0.7 * up), 1.35 - up); }
