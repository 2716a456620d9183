#include "ground"

// A road that has burnt and cracked. Here and there coals lie under the ash, a few large flat lumps, and the fire between them isn't out.
float coals(vec2 p) {
    Mark bed = markAt(p.x, 37.0);
    float within = 1.0 - abs(bed.x - 12.0) / (9.0 + 3.0 * bed.third), ink = 0.0;
    for (float row = 0.0; row < 2.0 && within > -0.5; row++) {
        Fold lump = foldAt(p.x + 17.0 * row, 2.9);
        float wide = 0.5 * (lump.left + lump.right), own = lump.own, middle = 1.0 - abs(bed.x - 12.0 - lump.left + wide) / (9.0 + 3.0 * bed.third);
        vec2 q = rotated(vec2(lump.left - wide, p.y - 1.8 - 1.1 * row - 0.5 * own), 0.5 * (own - 0.5)) / vec2(wide, 0.5 + 0.35 * own);
        float inside = 0.95 - sqrt(sqrt(dot(q * q, q * q))) + 0.22 * (jagged(4.0 * atan(q.y, q.x), own) - 0.5);
        if (middle > 0.3 * row) ink = max(ink, sharp(0.6 * inside) * hairs(vec2(p.x, p.y + 20.0 * own), 1.5 - 0.3 * q.x - 0.4 * q.y));
    }
    glow = smoothstep(0.0, 0.5, within) * smoothstep(1.7, 0.2, abs(p.y - 2.3));
    return ink;
}

void main() {
    begin(torn);
    vec2 p = vec2(uv.x, depth);
    float ink = coals(p);
    finish(max(ink, crack(p, 0.6) * (1.0 - glow)));
}
