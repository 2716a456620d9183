#include "paving"

// Things lie in hollows of the rock below a floor. hollow: its middle, how high the rock before it reaches at least, and half its width; 0: none.

// So far within its sides.
float between(vec4 hollow) {
    vec2 down = rotated(place, 1.0);
    float rough = 0.7 * jagged(0.4 * place.x + 0.2 * place.y, seed) + 0.3 * bristles(vec2(down.x, 0.3 * down.y));
    return hollow.z == 0.0 ? 0.0 : smoothstep(0.0, 3.5, hollow.z - abs(place.x - hollow.x) - 4.0 * rough);
}

// So far above its foot, which mist has taken, and the slabs that lean over it.
float above(vec4 hollow) {
    Fold slab = foldAt(place.x + 0.42 * place.y + 0.4 * jagged(0.8 * place.y, seed), 7.0);
    float top = 1.5 * slab.own - 0.35 * slab.left + 0.5 * jagged(0.9 * place.x, seed) + 0.12 * jagged(4.0 * place.x, seed);
    float torn = 0.9 * (bristles(vec2(slab.left + slab.right, 0.5 * slab.left)) - 0.5), up = place.y - hollow.y;
    return smoothstep(0.0, 0.12, up - top - torn) * smoothstep(-1.4, 0.9, up - 0.9 * noise(vec2(0.3 * place.x, seed)));
}
