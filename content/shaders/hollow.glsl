#include "marks"

// Where something is buried in the rock below a floor. hollow: its middle, its foot and half its width; 0: none.

// So far within its sides.
float between(vec4 hollow) {
    return hollow.z == 0.0 ? 0.0 : washed(hollow.z - abs(place.x - hollow.x) - 3.0 * sway(0.4 * place + seed), 1.6, 0.07);
}

// So far above its foot, which has dried into bare rock.
float above(vec4 hollow) { return washed(place.y - hollow.y - 1.3 * sway(0.35 * place + seed), 2.2, 0.6); }
