#include "ground"

// What ran out of the furnaces and set: it hangs over the edge in black drops, and the last of them still glow.
float drop(vec2 p, float every) {
    Mark ran = markAt(p.x, every);
    float reach = 1.2 + 0.32 * every * ran.other, thick = every * (0.04 + 0.035 * ran.own), part = p.y / reach, left = (reach - p.y) / (1.7 * thick);
    float wide = thick * (0.75 + 2.6 * exp(-5.0 * part) + 0.5 * smoothstep(0.4, 0.9, part)) * sqrt(max(1.0 - pow(max(1.0 - left, 0.0), 2.0), 0.0));
    float off = ran.x - 0.35 * every - 0.5 * (noise(vec2(p.y * 0.5, ran.number)) - 0.5) * part;
    float light = length(vec2(off, reach - thick - p.y)) / thick;
    if (ran.third > 0.3 && every > 9.0) glow = max(glow, smoothstep(2.6, 0.9, light));
    return left <= 0.0 ? 0.0 : sharp(wide - abs(off)) * hairs(vec2(p.y, off + 9.0 * ran.own), 1.7 - 0.5 * part - 0.4 * off / wide);
}

void main() {
    begin(torn);
    vec2 p = vec2(uv.x, depth);
    float ink = max(drop(p, 17.0), max(drop(p, 9.1), drop(p, 6.3)));
    spared = smoothstep(0.0, 0.5, glow);
    finish(ink);
}
