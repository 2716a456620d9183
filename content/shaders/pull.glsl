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

// Rock falls: one edge leads down it and breaks off at ledges. Towards the light it is bare paper. From the edge cuts with the side of a brush, as
// an axe leaves them in wood, run down the plane that is turned away: each begins sharp and wet, and ends dry in a wash.

// How much ink such cuts leave. p: across them, and up; far: from where they begin, 0..1; broad: one of them.
float cuts(vec2 p, float far, float broad, float own) {
    float at = p.x / broad + 0.5 * noise(vec2(p.y * 0.3, own)), column = floor(at), across = at - column, reach = hash(vec2(column, own));
    float hair = 0.5 * noise(vec2(p.x * 3.0, p.y * 0.25 + own)) + 0.3 * noise(vec2(p.x * 10.0, p.y * 0.5)) + 0.2 * noise(p * 9.0);
    float left = 1.2 - far / (0.3 + 1.3 * reach) - 0.45 * across;
    return (0.35 + 0.8 * clamp(left, 0.0, 1.0)) * smoothstep(-0.05, 0.05, left - hair);
}

// How much ink lies there. p: across the fall, towards the light, and up; inside: how far from the border, which has a line where the brush was
// pressed, seldom in the light; own: each rock's number; lit: how far this is turned to the light, from -1 to 1, and then how far its plane is.
float hewn(vec2 p, float inside, float own, inout float lit) {
    float ledge = fract(0.11 * p.y + 0.05 * p.x + 0.9 * noise(vec2(p.y * 0.17, own)) + own);
    lit += 0.4 * jagged(p.y * 0.25, own + 2.0) + 0.25 * (ledge - smoothstep(0.75, 1.0, ledge)) + 0.12 * jagged(p.y * 1.3, own) - 0.55;
    float density = 0.0;
    if (lit < 0.0) {
        density = (0.15 + 0.4 * sway(p * 0.3 + own)) * smoothstep(0.0, -0.05, lit) * smoothstep(-1.8, 0.0, lit);
        density += cuts(rotated(p, -0.5), -lit, 1.5, own) + 0.6 * cuts(rotated(p, -0.25), -1.5 * lit, 0.7, own + 3.0);
    }
    float pressed = 0.55 * noise(vec2(p.y * 0.5, p.x * 0.3 + own)) + 0.08 * noise(p * 5.0) - 0.3 * clamp(lit, -0.2, 0.4) - 0.12;
    return density + 1.6 * pressedLine(inside, max(pressed, 0.12 * noise(p * 0.6 + own)));
}
