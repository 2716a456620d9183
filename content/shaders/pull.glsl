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

// How far inside of a post this is that carries a beam: on its shaft lies a square block, and on that two arms, each longer than the one below.
// p: from its middle, and down from the beam, in half widths of the shaft. below: so far under what lies on it.
const float shaft = 2.8; // it begins so far below the beam

float bracket(vec2 p, out float below) {
    const vec2 lower = vec2(2.2, 1.95), upper = vec2(3.3, 1.05);
    float aside = abs(p.x);
    vec2 bent = 0.55 * pow(min(aside / vec2(lower.x, upper.x), 1.0), vec2(4)); // their ends are cut round
    below = p.y - (p.y > shaft ? shaft : p.y > lower.y ? lower.y : p.y > upper.y ? upper.y : 0.0);
    float arms = max(min(lower.x - aside, lower.y - bent.x - p.y), min(upper.x - aside, upper.y - bent.y - p.y));
    return max(max(1.0 - aside, min(1.45 - aside, shaft - p.y)), arms);
}
