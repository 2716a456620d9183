#include "ground"

// A floor of boards that lead away from us, the beam that they lie on, and trestles: posts with a broad brace to each side.
float body(vec2 p) {
    float aside = abs(markAt(p.x, 29.0).x - 11.0), braces = 0.5 * (2.1 + 7.5 * max(1.0 - p.y / 4.2, 0.0) - aside);
    return max(plank + 0.6 - p.y, min(braces, -min(min(aside - 1.7, p.y - plank - 1.4), braces - 0.6)));
}

void main() {
    begin(sawn);
    Fold one = foldAt(uv.x, board);
    floorInk = 0.05 + 0.35 * one.own * wet() + 1.2 * joint(border(one), 0.25 + 0.5 * one.own);
    finish(body(below), 0.0);
}
