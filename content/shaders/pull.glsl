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

// Rock falls: one edge leads down it and breaks off at ledges. Towards the light it is bare paper; where it turns away it has a wash,
// and cuts of a brush that is wet where they begin and runs dry on their way down.

// How much ink lies there. p: across the fall, towards the light, and up; inside: how far from the border, which has a line where the brush was
// pressed, seldom in the light; own: each rock's number; lit: how far this is turned to the light, from -1 to 1, and then how far its plane is.
float hewn(vec2 p, float inside, float own, inout float lit) {
    float hair = 0.6 * noise(vec2(p.x * 4.0, p.y * 0.12 + own)) + 0.4 * noise(vec2(p.x * 11.0, p.y * 0.2 + own));
    float ledge = fract(0.13 * p.y + 0.05 * p.x + 0.35 * hair + own);
    lit += 0.8 * jagged(p.y * 0.2, own + 2.0) + 0.5 * (ledge - smoothstep(0.97, 1.0, ledge)) + 0.2 * hair - 0.85;
    float dark = clamp(-50.0 * lit, 0.0, 1.0), density = dark * (0.5 + 0.5 * hair);

    float across = p.x / 1.5 + 0.5 * jagged(p.y * 0.15, own + 4.0), column = floor(across), turn = hash(vec2(column, own + 5.0));
    float up = p.y / (6.0 + 6.0 * turn) + 7.0 * turn + 0.25 * fract(across), wet = hash(vec2(column + 0.3, floor(up) + own));
    density += 1.3 * pull(vec2(p.y, p.x + own), 1.1 * wet + 0.6 * dark - 1.7 + 1.3 * fract(up) - 0.8 * max(lit, 0.0));

    float pressed = 0.55 * noise(vec2(p.y * 0.5, p.x * 0.3 + own)) + 0.08 * noise(p * 5.0) - 0.35 * clamp(lit, -0.2, 0.5) - 0.14;
    return density + 1.6 * pressedLine(inside, pressed);
}
