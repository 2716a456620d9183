#include "paving"

// Things lie in hollows of the rock below a floor. hollow: its middle, how high mist lies in it, and half its width; 0: none.

// How far a place lies above the foot of a hollow, which mist has taken.
float above(vec4 hollow) { return place.y - hollow.y - 1.2 * noise(0.3 * place.x, seed); }
