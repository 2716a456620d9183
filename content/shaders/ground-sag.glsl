#include "ground"

// Sand that sags under whoever sits on it: one broad pull of the brush, shaped like a bowl.
const float every = 56.0;

// -1..1 from one end of a bowl to the other. In an arena one lies in the middle.
float acrossBowl(float x) { return 2.0 * fract((x - uv.x + abs(tint.x) - 48.0) / every + 0.5) - 1.0; }

float sags(float across) { return 0.5 + 10.0 * pow(max(1.0 - across * across, 0.0), 1.4); }

float body(vec2 p) { return 0.7 * (sags(acrossBowl(p.x)) - p.y); }

void main() {
    begin(torn);
    float across = acrossBowl(below.x);
    grain = vec2(below.x, 1.8 * depth / sqrt(sags(across)));
    dry = smoothstep(0.35, 0.8, abs(across));
    finish(body(below), 0.0);
}
