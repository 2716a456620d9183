#include "marks"

// Where one kind of ground ends and another begins: a sill of stone lies across the floor. Where boards or another cliff begin, blocks carry it.
// uv: from the joint, up.
uniform float carried;

// The sill comes a little further towards us than the floor.
const float back = 0.5, front = 1.5, thick = 0.55, wide = 1.15;

void main() {
    pixel = fwidth(place.y);
    vec2 p = uv + 0.07 * (vec2(noise(place * 1.3 + seed), noise(place * vec2(0.9, 1.7))) - 0.5);
    float press = 0.45 + 0.5 * noise(place * vec2(0.7, 0.9) + seed), down = -p.y - front, across = p.x - slant * max(p.y + front, 0.0);
    float ink, inside = wide - abs(across);
    if (down < thick) { // its top, seen from above, and its front
        inside = min(inside, back - p.y);
        ink = (down < 0.0 ? 0.1 : 0.3) + 0.35 * wet() * smoothstep(0.2, 1.0, across) + joint(abs(down), 0.7 * press) + joint(inside, press);
    } else {
        if (carried == 0.0) discard; // the rock goes on
        Fold block = foldAt(down + 7.0, 1.6);
        inside -= 0.05 + 0.3 * block.own;
        ink = 0.9 + 0.4 * hairs(vec2(down, across), 0.3 + 0.12 * down - 0.6 * across) + 0.7 * sharp(0.05 - border(block));
        ink *= mix(1.0, 0.1, smoothstep(1.0, 6.5, down)); // its foot stands in mist
    }
    if (inside <= 0.0) discard;
    lay(dulled(paper, ink), ink, smoothstep(0.0, 0.05, inside));
}
