#include "ground"

// The edge of a path through bamboo, held by what grows there: two poles lie along it, lashed to a few that stand below.
// Half of how thick each is, and how long its parts are.
const vec2 thin = vec2(0.3, 5.1), stout = vec2(0.42, 7.3), post = vec2(0.55, 2.3);

// So far along each of them a place is, and beside its middle. p: below the line, whatever lies on it.
vec2 onThin(vec2 p) { return vec2(p.x, p.y - 0.25 * sin(p.x * 0.11 + seed)); }
vec2 onStout(vec2 p) { return vec2(p.x + 31.0, p.y - 0.95 - 0.3 * sin(p.x * 0.17)); }
vec2 onPost(vec2 p) {
    float x = markAt(p.x + 9.0, 45.0).x - 16.0, number = clamp(floor(x / 3.3 + 0.5), -1.0, 1.0);
    return vec2(p.y + 7.0 * number, x - 3.3 * number - (0.1 - 0.13 * number) * p.y); // no two lean alike
}

float node(float along, vec2 size) { return border(foldAt(along, size.y)); }

float pole(vec2 p, vec2 size) {
    return size.x * (0.8 + 0.4 * noise(vec2(p.x * 0.1, size.y)) + 0.25 * smoothstep(0.25, 0.0, node(p.x, size))) - abs(p.y);
}

vec2 straight(vec2 p) { return vec2(p.x, p.y + uv.y - depth - 1.2); }

float body(vec2 p) {
    vec2 q = straight(p);
    return max(max(0.2 - p.y, pole(onThin(q), thin)), max(pole(onStout(q), stout), pole(onPost(q), post)));
}

void main() {
    begin(torn);
    vec2 p = straight(below), beside = onPost(p);
    bool isStout = pole(onStout(p), stout) > 0.0, lies = isStout || pole(onThin(p), thin) > 0.0;
    follows = 0.0;
    grain = isStout ? onStout(p) : lies ? onThin(p) : beside;
    float rope = lies ? joint(abs(fract(2.2 * (beside.y + 0.5 * grain.y)) - 0.5) / 2.2, 0.8 * step(abs(beside.y), 0.6)) : 0.0;
    finish(max(joint(node(grain.x, isStout ? stout : lies ? thin : post), 0.65), rope));
}
