#include "paving"

// Objects in the rock below a floor lie in hollows.
// A hollow is a vec4. x: its middle; y: height up to which mist hides its foot; z: half its width, or 0 if there is no hollow; in world units. w: 1
// for an opening in a built wall, 0 for natural rock.

// Returns the distance of this pixel above the mist in a hollow, in world units, with some noise.
float above(vec4 hollow) { return place.y - hollow.y - 1.2 * noise(0.3 * place.x, seed); }
