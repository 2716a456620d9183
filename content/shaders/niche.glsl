#include "upright"

// The sky in an opening of a wall, as a few slanting strokes of a dry brush. uv: position from the middle of the opening's foot in world units; tint:
// half its width, its height, a random seed, and the strength of the ink.
void main() {
    pixel = fwidth(place.y);
    float up = uv.y / tint.y;
    vec2 along = vec2(uv.x + 0.25 * uv.y, uv.y - 0.25 * uv.x) + tint.z;
    stand(up, tint.x - abs(uv.x), tint.w * (0.03 + 0.09 * pull(along * vec2(0.8, 0.25), 0.1 + 0.35 * up)));
}
