#include "ground"

// A cliff that has closed over giants' swords. Here and there the point of one comes out below.
float point(vec2 p) {
    Mark found = markAt(p.x, 61.0);
    float reach = 5.0 + 2.5 * found.other, off = found.x - 15.0 + 0.4 * (found.third - 0.5) * p.y;
    float wide = (0.9 + 0.4 * found.own) * sqrt(max(1.0 - p.y / reach, 0.0)), ridge = abs(off) - 0.04;
    if (wide < abs(off)) return p.y > reach || wide + 0.2 < abs(off) ? -1.0 : 0.0; // no rock is drawn close to it
    return hairs(vec2(p.y, off + found.own), off < 0.0 ? 1.5 - 0.5 * p.y / reach : 0.75) * sharp(min(wide - abs(off), ridge));
}

void main() {
    begin(torn);
    vec2 p = vec2(uv.x, depth);
    float steel = point(p);
    if (steel > 0.0) hides = 0.9;
    finish(steel < 0.0 ? rock(p) : steel);
}
