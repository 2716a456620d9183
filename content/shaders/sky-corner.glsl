#include "sky"

// Clouds as four strokes of ink, one below the other. They come in from an upper corner, on the side without the sun or moon.
void main() {
    vec2 p = vec2(30.0 + place.x * away(), 26.0 - place.y); // from that corner, inwards and down, in world units
    float laid = 0.0;
    for (float i = 0.0; i < 4.0; i++) {
        float chance = hash(vec2(seed, i * 3.7)), other = hash(vec2(seed + 5.0, i * 1.9)), from = -9.0 * chance, length = 24.0 + 30.0 * other;
        float along = (p.x - from) / length, middle = 1.5 + 3.4 * i + 2.0 * chance + 3.0 * (other - 0.5) * along * along;
        laid += (1.0 - laid) * 0.55 * stroke(max(along, begun), (p.y - middle) / (1.2 + 1.6 * chance), seed + i * 3.0);
    }
    lay(ink, 0.6 * laid);
}
