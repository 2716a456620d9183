#include "ground"

// Black earth, and in it what the hall was laid on: a giant's ribs, which hang from his spine. Each is one pull of the brush.
const float every = 5.2, count = 6.0;

float rib(vec2 p, float number, float own) {
    float reach = 6.8 - 1.1 * abs(number - 1.5) + own, part = clamp(p.y / reach, 0.0, 1.0); // those of the chest are the longest
    float aside = p.x - 3.4 * sin(2.4 * part) + 0.8 * own, thick = (1.15 - 0.1 * number) * (0.35 + 1.1 * part) * sqrt(1.0 - part);
    float load = 1.35 - 0.9 * part - 0.5 * smoothstep(0.0, 0.9, -aside / max(thick, 0.01));
    return pulled(min(min(thick - abs(aside), p.y - 0.75), reach - p.y), load, vec2(1.3 * p.y, 1.4 * aside + 7.0 * own));
}

// Each of its bones is one touch of the brush, and leans into the next.
float spine(vec2 p) {
    float part = clamp(p.x / (every * count), 0.0, 1.0);
    Fold bone = foldAt(p.x + 0.25 * p.y, 2.1);
    float high = (1.9 + bone.own) * part * (1.0 - part), left = bone.left / (bone.left + bone.right);
    float thick = high * sqrt(min(6.0 * left, 1.0)) * (1.0 - 0.3 * left);
    return pulled(min(thick - abs(p.y - 0.85), border(bone) - 0.1), 1.3 - 0.75 * left, vec2(1.5 * p.x, 3.0 * p.y + 5.0 * bone.own));
}

void main() {
    begin(laid);
    Mark giant = markAt(below.x, 54.0);
    vec2 p = vec2(giant.x - 3.0, depth);
    float drawn = spine(p);
    for (float number = 0.0; number < count; number++)
        drawn = max(drawn, rib(p - vec2((number + 0.3) * every, 0.0), number, hash(vec2(number, giant.number))));
    finish(farAway, drawn);
}
