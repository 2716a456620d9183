#include "upright"

// The sky behind an arch, in a few pulls of a dry brush that come down to the right. uv: place from the middle of its foot; tint: half its width,
// height, its own seed, ink.
void main() {
    pixel = fwidth(place.y);
    float up = uv.y / tint.y;
    vec2 along = vec2(uv.x + 0.25 * uv.y, uv.y - 0.25 * uv.x) + tint.z;
    stand(up, tint.x - abs(uv.x), tint.w * (0.03 + 0.09 * pull(along * vec2(0.8, 0.25), 0.1 + 0.35 * up)));
}
