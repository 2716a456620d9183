#include "paving"

// Things lie in hollows of the rock below a floor. hollow: its middle, how high mist lies in it, and half its width; 0: none.

// So far above its foot, which mist has taken.
float above(vec4 hollow) { return place.y - hollow.y - 1.2 * noise(0.3 * place.x, seed); }

// How much of the dark in it lies there: one wash over the other, each torn where the brush ran dry. up: above its foot; dry: how soon it does here.
float between(vec4 hollow, float up, float dry) {
    float aside = place.x - hollow.x + 0.3 * (place.y - hollow.y - 2.0); // it leans as rock does
    if (abs(aside) >= hollow.z) return 0.0;
    float rough = 2.6 * jagged(0.3 * aside + 0.45 * place.y, seed) + 1.4 * jagged(1.1 * place.y + 0.3 * aside, seed);
    float load = 0.6 * min(hollow.z - abs(aside) - rough, 0.8 * up + 1.0);
    return 0.35 * crisp(load + 0.2 - dry) + 0.35 * crisp(load - dry) + 0.3 * crisp(load - 0.2 - dry);
}
