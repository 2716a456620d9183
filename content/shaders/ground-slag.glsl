#include "ground"

// What ran out of the furnaces and set: black tongues hang over the edge, and between their last threads it still glows.
float tongue(vec2 p, float every) {
    Mark ran = markAt(p.x, every);
    float reach = 1.5 + 0.3 * every * ran.other, part = p.y / reach, wide = every * (0.1 + 0.09 * ran.own) * (1.0 + 0.3 * part);
    float off = ran.x - 0.35 * every - 0.6 * (noise(vec2(p.y * 0.5, ran.number)) - 0.5) * part, inside = wide - abs(off);
    if (ran.third > 0.35) glow = max(glow, smoothstep(1.1, 0.3, length(vec2(0.75 * off / wide, 2.4 * part - 2.2))));
    return sharp(inside) * hairs(vec2(p.y, off + 9.0 * ran.own), 1.6 - 1.2 * part * part - 0.3 * off / wide);
}

void main() {
    begin(torn);
    vec2 p = vec2(uv.x, depth);
    float ink = max(tongue(p, 13.0), tongue(p, 7.1));
    if (glow > 0.2) hides = 0.9;
    finish(ink);
}
