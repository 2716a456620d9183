#include "ground"

// The edge of a path through bamboo, held by what grows there: two poles lie along it, lashed to a few that stand below.
// p: along a pole and across it. No two of its parts are of one length, and both ends of each are thicker.
float pole(vec2 p, float wide, float every) {
    return wide * (0.8 + 0.4 * noise(vec2(p.x * 0.1, every)) + 0.25 * smoothstep(0.25, 0.0, border(foldAt(p.x, every)))) - abs(p.y);
}

vec2 straight(vec2 p) { return vec2(p.x, p.y + uv.y - depth - 1.2); } // whatever lies on them

vec2 upper(vec2 p) { return vec2(p.x, p.y - 0.25 * sin(p.x * 0.11 + seed)); }
vec2 lower(vec2 p) { return vec2(p.x + 31.0, p.y - 0.95 - 0.3 * sin(p.x * 0.17)); }

// Of the one that stands nearest; they lean.
vec2 standing(vec2 p) {
    Mark clump = markAt(p.x + 9.0, 45.0);
    float x = clump.x - 16.0, number = clamp(floor(x / 3.3 + 0.5), -1.0, 1.0);
    return vec2(p.y + 7.0 * number, x - 3.3 * number - (0.1 - 0.13 * number) * p.y);
}

float body(vec2 p) {
    p = straight(p);
    return max(max(0.2 - p.y - uv.y + depth + 1.2, pole(upper(p), 0.3, 5.1)), max(pole(lower(p), 0.42, 7.3), pole(standing(p), 0.55, 2.3)));
}

void main() {
    begin(torn);
    vec2 p = straight(below), stands = standing(p), lies = pole(lower(p), 0.42, 7.3) > 0.0 ? lower(p) : upper(p);
    bool isLying = max(pole(lower(p), 0.42, 7.3), pole(upper(p), 0.3, 5.1)) > 0.0;
    float node = isLying ? border(foldAt(lies.x, lies.x > p.x + 30.0 ? 7.3 : 5.1)) : border(foldAt(stands.x, 2.3));
    follows = 0.0;
    grain = isLying ? lies : stands;
    float rope = isLying && abs(stands.y) < 0.6 ? joint(abs(fract(2.2 * (stands.y + 0.5 * lies.y)) - 0.5) / 2.2, 0.8) : 0.0;
    finish(max(joint(node, 0.65), rope));
}
