#include "ground"

// A floor of boards that lead away from us, the beam that they lie on, and posts with a brace to each side.
float body(vec2 p) {
    Mark post = markAt(p.x, 23.0);
    float x = post.x - 9.0, brace = 0.3 - 0.75 * abs(abs(x) + p.y - 4.2);
    return max(plank + 0.7 - p.y, max(0.6 + 0.08 * noise(vec2(p.y, post.number)) - abs(x), min(brace, 3.5 - p.y)));
}

void main() {
    begin(sawn);
    Fold one = foldAt(uv.x, board);
    floorInk = 0.05 + 0.35 * one.own * wet() + 1.2 * joint(border(one), 0.25 + 0.5 * one.own);
    finish(depth < plank ? 0.3 + 0.6 * one.own * one.own + 1.6 * joint(border(one), 0.25 + 0.6 * one.own) : 0.0); // their ends
}
