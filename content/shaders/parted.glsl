#include "hero"

// A picture that lets the paper through round her: light of her own never covers her.
void main() {
    float clear = smoothstep(1.9, 2.5, fromHer() + 0.5 * (noise(place * 1.7) - 0.5));
    colour = texture(picture, vec3(uv, page)) * tint * clear * seen();
}
