#include "upright"

// The trunk of an old tree, which bends, and whose roots spread: three pulls of the brush follow it, the wettest in its shadow.
// uv: place from the middle of its foot, in units; tint: half width, length, its own seed, ink.
void main() {
    pixel = fwidth(place.y);
    float own = tint.z, up = uv.y, bend = (noise(vec2(up * 0.09, own)) - 0.5) * 2.2 + (noise(vec2(up * 0.4, own + 4.0)) - 0.5) * 0.5;
    float side = own + (uv.x > bend ? 9.0 : 4.0), roots = exp(-up * 0.26) * (1.0 + 1.9 * noise(vec2(side, own))); // each side has its own
    float edge = tint.x * (1.0 + roots + 0.4 * (noise(vec2(up * 0.35, side)) - 0.5)), inside = edge - abs(uv.x - bend);
    if (inside <= 0.0) discard;
    float across = 0.5 * (uv.x - bend) / edge + 0.5, press = noise(vec2(up * 0.13, own + 5.0)), density = 0.0;
    vec2 p = vec2(up, 2.0 * across * tint.x + 0.5 * (noise(vec2(up * 0.3, own)) - 0.5));
    for (float i = 0.0; i < 3.0; i++) {
        float from = across - i * (0.33 + 0.12 * (noise(vec2(up * 0.15, own + i)) - 0.5)); // it begins sharp, and runs dry to the right
        if (from > 0.0) density = max(density, (1.5 - 0.4 * i) * pull(p + 5.0 * i, 1.0 - 0.2 * i + 0.4 * press - 2.6 * from));
    }
    float thick = across < 0.5 ? 0.05 + 0.2 * press : 0.2 * smoothstep(0.35, 0.8, noise(vec2(up * 0.25, own + 3.0)));
    stand(up / tint.y, inside, tint.w * (density + 1.2 * pressedLine(inside, thick)));
}
