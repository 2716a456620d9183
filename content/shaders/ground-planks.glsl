#include "ground"

// A floor of boards that lead towards the camera, the beam on which they lie, and posts with a brace to each side.

// Returns how far inside of the beam, a post or a brace p is. p: x position, and depth below the front edge of the floor.
float supports(vec2 p) {
    const vec2 lean = vec2(-0.87, 0.49); // direction of a brace, from the beam to its post
    vec2 fromPost = vec2(abs(fromMark(p.x, 29.0) - 11.0), p.y);
    vec2 brace = vec2(dot(fromPost, lean), dot(fromPost, vec2(lean.y, -lean.x))); // position along the brace and across it
    float beam = plank + 0.6 - p.y, post = 1.4 + 0.4 * noise(vec2(p.y * 0.35, seed)) - fromPost.x;
    float braced = 0.25 + 0.5 * noise(vec2(brace.x * 0.5, p.x * 0.02 + seed)) - abs(brace.y - 4.4);
    if (beam < 0.0) grain = post > 0.0 ? p.yx : brace;
    return max(beam, max(post, braced));
}

void main() {
    begin(sawn);
    Fold one = boardAt(top);
    float brushed = 0.2 * hairs(vec2(0.5 * top, uv.x + slant * top), 1.2 * one.own - 0.7 * top);
    floorInk = 0.04 + 0.25 * one.own * one.own + brushed + 0.7 * sharp(0.05 * one.own + 0.02 - border(one));
    if (floats > 0.0 && one.own < 0.07) floorInk = 1.4; // a missing board
    finish(timber(min(supports(below), unbroken)), floats == 0.0);
}
