#include "marks"

// Where one kind of ground ends and another begins: a sill of stone lies across the floor. Where boards or another cliff begin there is a cleft below
// it, one pull of the brush straight down.
// uv: from the joint, up.
uniform float carried;

// The sill comes a little further towards us than the floor.
const float back = 0.5, front = 1.5, thick = 0.55, wide = 1.15;

void main() {
    pixel = fwidth(place.y);
    vec2 p = uv + 0.07 * (vec2(noise(place * 1.3 + seed), noise(place * vec2(0.9, 1.7))) - 0.5);
    float press = 0.45 + 0.5 * noise(place * vec2(0.7, 0.9) + seed), down = -p.y - front, across = p.x - slant * max(p.y + front, 0.0);
    float cleft = dragged(1.35 - 0.17 * down - 0.65 * across * across, bristles(vec2(0.6 * down, 0.8 * across + 0.1 * down)));
    if (down > thick) {
        if (carried == 0.0) discard; // the rock goes on
        lay(dulled(paper, cleft), cleft, min(2.0 * cleft, 1.0));
        return;
    }
    float inside = min(wide - abs(across), back - p.y);
    if (inside <= 0.0) discard;
    float ink = (down < 0.0 ? 0.1 : 0.3) + 0.35 * wet() * smoothstep(0.2, 1.0, across) + joint(abs(down), 0.7 * press) + joint(inside, press);
    lay(dulled(paper, ink), ink, smoothstep(0.0, 0.05, inside));
}
