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

// Rock is hewn with the side of the brush: each cut is wet below a ledge, follows its plane and runs dry.

const float deep = 5.0; // from one ledge to the next

// How much ink lies there. p.x: towards the light; inside: how far from the border, where it gathers in the shadow; own: each rock's number;
// lit: how far this is turned to the light, from -1 to 1, and then how far its plane is.
float hewn(vec2 p, float inside, float own, inout float lit) {
    float up = p.y + 0.5 * p.x + 3.5 * jagged(p.x * 0.4, own + 2.0) + jagged(p.x * 1.5, own + 3.0);
    float ledge = floor(up / deep), under = (ledge + 1.0) * deep - up, turn = hash(vec2(ledge, own + 5.0));
    lit += 0.9 * turn - 0.55 + 0.25 * jagged(p.y * 0.6, own + 6.0);
    float dark = smoothstep(0.5, -0.3, lit), wet = noise(p * vec2(0.35, 0.2) + own);
    vec2 hair = rotated(p, 0.15 + 0.7 * turn).yx * vec2(0.8, 0.5) + own + 7.0 * ledge;
    float load = 0.5 + 1.1 * wet - 0.7 * clamp(lit, -0.7, 0.6);
    float density = pull(hair, load - 4.0 * max(0.5 - load, 0.0) - 0.22 * under) + 0.35 * pull(hair + 9.0, 1.0 - 1.5 * lit);
    density += 1.2 * pull(hair, (0.6 + 1.2 * wet) * dark - 0.8 * inside);
    return mix(1.2 * dark, density, clamp(min(under, deep - under) / pixel + 0.2, 0.0, 1.0));
}
