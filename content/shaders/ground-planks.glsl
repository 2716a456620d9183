#include "ground"

// A floor of boards that lead away from us, the beam that they lie on, and trestles: a post with a brace to each side, each one pull of the brush.
float body(vec2 p) {
    const vec2 lean = vec2(-0.87, 0.49); // of a brace, from the beam to its post
    vec2 fromPost = vec2(abs(markAt(p.x, 29.0).x - 11.0), p.y);
    vec2 brace = vec2(dot(fromPost, lean), dot(fromPost, vec2(lean.y, -lean.x))); // so far along it, and across
    float beam = plank + 0.6 - p.y, post = 1.4 + 0.4 * noise(vec2(p.y * 0.35, seed)) - fromPost.x;
    float braced = 0.25 + 0.5 * noise(vec2(brace.x * 0.5, p.x * 0.02 + seed)) - abs(brace.y - 4.4);
    if (beam < 0.0) grain = post > 0.0 ? p.yx : brace;
    return max(beam, max(post, braced));
}

void main() {
    begin(sawn);
    Fold one = foldAt(uv.x, board);
    floorInk = 0.05 + 0.25 * one.own * wet() + 1.1 * joint(border(one), 0.2 + 0.3 * one.own);
    dry = 0.5 * smoothstep(0.5, 6.0, depth);
    frays = 0.0;
    finish(body(below), 0.0);
}
