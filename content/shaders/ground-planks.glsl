#include "ground"

// A floor of boards that lead away from us. A beam carries it, and the heads of others look out below.
float heads(vec2 p) {
    Mark beam = markAt(p.x, 9.0);
    vec2 q = vec2(beam.x - 2.5, p.y - 1.9 - 0.15 * beam.own);
    float off = 0.85 + 0.15 * beam.third - length(q), years = abs(fract(off * 3.3 + 0.4 * noise(q * 2.0)) - 0.5) / 3.3;
    if (off > 0.0) hides = 9.0;
    float rim = edged(vec2(3.0 * (atan(q.y, q.x) + 3.1416), off), 19.0, 0.2, 1.3);
    return max(1.2 * joint(years, 0.35 + 0.4 * noise(q + beam.number)) * sharp(off), rim);
}

void main() {
    begin(sawn);
    Fold one = foldAt(uv.x, board);
    floorInk = 0.05 + 0.35 * one.own * wet() + 1.2 * joint(border(one), 0.5);
    if (depth < plank) { // their ends
        hides = 9.0;
        finish(0.3 + 0.6 * one.own * one.own + 1.6 * joint(border(one), 0.4 + 0.4 * one.own));
    } else finish(heads(vec2(uv.x, depth)));
}
