#include "sky"

// Distant rain below a bank of clouds, painted downwards with the broadest brush: dense in some places, and dry in others.
void main() {
    float x = place.x - 0.18 * place.y, dense = smoothstep(0.3, 0.7, noise(vec2(x * 0.11 + seed, 2.0)));
    float hair = 0.5 * noise(vec2(x * 1.1 + seed, place.y * 0.05)) + 0.3 * noise(vec2(x * 4.0, place.y * 0.09 + seed))
        + 0.2 * noise(vec2(x * 11.0, place.y * 0.16)) - 0.5;
    float down = 24.0 - place.y + 5.0 * noise(vec2(x * 0.3, seed));
    lay(ink, (0.3 + 0.7 * dense) * touched(1.2 - down / mix(9.0, 22.0, dense), hair) * (0.7 + 0.8 * hair));
}
