#include "ground"

// A floor of boards that lead away from us, the beam that they lie on, and posts with a brace to each side.
float posts(vec2 p) {
    Mark post = markAt(p.x, 15.0);
    float x = post.x - 4.5 + 0.15 * noise(vec2(p.y * 0.7, post.number));
    vec2 brace = rotated(vec2(3.4 - abs(x), p.y - 0.6), 0.75);
    float upright = pulled(vec2(p.y + 1.0, x + 0.55), 9.0 + 3.0 * post.own, 1.1, 1.7);
    return max(max(upright, pulled(brace, 5.4, 0.5, 1.5)), pulled(vec2(x + 5.2, p.y), 12.0, 0.8, 1.4));
}

void main() {
    begin(sawn);
    Fold one = foldAt(uv.x, board);
    floorInk = 0.05 + 0.35 * one.own * wet() + 1.2 * joint(border(one), 0.25 + 0.5 * one.own);
    if (depth < plank) { // their ends
        spared = 1.0;
        finish(0.3 + 0.6 * one.own * one.own + 1.6 * joint(border(one), 0.25 + 0.6 * one.own));
    } else finish(posts(vec2(uv.x, depth)));
}
