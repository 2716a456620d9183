#include "paving"

// Things lie in hollows of the rock below a floor. hollow: its middle, how high mist lies in it, and half its width; 0: none.

// So far within its sides.
float between(vec4 hollow) {
    vec2 down = rotated(place, 1.0);
    float rough = 0.7 * jagged(0.4 * place.x + 0.2 * place.y, seed) + 0.3 * bristles(vec2(down.x, 0.3 * down.y));
    return hollow.z == 0.0 ? 0.0 : smoothstep(0.0, 3.5, hollow.z - abs(place.x - hollow.x) - 4.0 * rough);
}

// So far above its foot, which mist has taken.
float above(vec4 hollow) { return smoothstep(-0.6, 1.5, place.y - hollow.y - 1.2 * noise(vec2(0.3 * place.x, seed))); }
