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
