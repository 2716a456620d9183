#include "marks"

// Ink that has run together below somebody's feet, flat on the floor: wet in the middle, dry where the brush left it.
void main() {
    pixel = fwidth(place.y);
    vec2 away = 2.0 * uv - 1.0;
    float load = 1.5 * (1.0 - length(away)) * tint.a;
    colour = vec4(ink, 1.0) * 0.7 * inked(load, 0.6 * bristles(vec2(place.x, 0.4 * place.y)));
}
