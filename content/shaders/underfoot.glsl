#include "marks"

// The shadow of a figure on the floor: a soft, flat stroke of a wet brush that ends in single bristles on both sides.
// tint.a: opacity; fill.a: 1 for the darker line below a foot, 0 for the shadow.
void main() {
    pixel = fwidth(place.y);
    vec2 away = 2.0 * uv - 1.0;
    away.y += 0.3 * away.x * away.x - 0.1; // slightly bent, as drawn by hand
    float load = (1.2 + 0.3 * fill.a) * (1.0 - length(away)) * tint.a;
    float left = load - 0.7 * bristles(vec2(1.5 * place.x, 2.2 * place.y));
    colour = vec4(ink, 1.0) * mix(0.56, 0.8, fill.a) * smoothstep(-0.3, 0.5, left) * smoothstep(0.0, 0.2, load);
}
