#include "air"

// The trunk of an old tree, which bends, and whose roots spread. uv: place from the middle of its foot, in units; tint: half width, length, its own
// seed, ink.
uniform float mist;

void main() {
    float own = tint.z, along = uv.y, bend = (noise(vec2(along * 0.09, own)) - 0.5) * 2.2 + (noise(vec2(along * 0.5, own + 4.0)) - 0.5) * 0.5;
    float side = uv.x > bend ? 9.0 : 4.0, roots = exp(-along * 0.26) * (1.1 + 1.9 * noise(vec2(side, own))); // each side has its own
    float rough = 0.4 * (cloud(vec2(along * 0.28, own + side)) - 0.5) + 0.07 * (noise(vec2(along * 2.3, own + side)) - 0.5);
    float edge = tint.x * (1.0 + roots + rough), across = (uv.x - bend) / edge, inner = (1.0 - abs(across)) * edge;
    float press = noise(vec2(along * 0.16, own + (across > 0.0 ? 3.0 : 0.0))), body = smoothstep(0.0, 0.07, inner);
    if (body <= 0.0) discard;
    // Two washes from its dark side, each with a ragged border, and a dry brush over them. Its bark is drawn along the trunk, and parts where
    // the roots do.
    float hairs = 0.6 * noise(vec2(uv.x * 4.0 + own * 3.0, along * 0.13)) + 0.4 * noise(vec2(uv.x * 11.0, along * 0.4 + own));
    float sway = noise(vec2(along * 0.11, own + 6.0)) - 0.5;
    float dry = smoothstep(0.25, 0.5, noise(vec2(uv.x * 7.0 + own, along * 0.22)) + 0.25 * (noise(vec2(uv.x * 19.0, along * 2.3)) - 0.5));
    float dark = smoothstep(0.1, -0.1, across + 0.25 + 0.9 * (hairs - 0.5) + 0.5 * sway);
    float middle = smoothstep(0.08, -0.08, across - 0.45 + 0.7 * (hairs - 0.5) - 0.6 * sway);
    float bark = strokes(vec2(along, across * tint.x), vec2(1.3, 0.085), 0.1, 0.12 + 0.28 * middle) * (0.5 + 0.5 * middle);
    float turned = smoothstep(0.06, -0.06, across + 0.15 + 0.7 * sway + 0.15 * (hairs - 0.5)); // its whole side lies in shadow
    float worn = smoothstep(0.62, 0.7, cloud(vec2(uv.x * 0.8 + own, along * 0.3)));
    float washes = (0.12 + 0.35 * middle + 0.75 * dark * dry + 0.5 * turned) * (1.0 - 0.7 * worn) + 0.9 * bark;
    float line = exp(-inner * mix(16.0, 6.0, press)) * (across < 0.0 ? 0.5 + press : smoothstep(0.35, 0.7, press)); // it comes and goes
    float clear = smoothstep(0.0, mist + 0.001, along / tint.y + 0.25 * (cloud(place * vec2(0.1, 0.25) + seed) - 0.5));
    paintFar(tint.w * (washes + 1.1 * line) * clear, body * clear);
}
