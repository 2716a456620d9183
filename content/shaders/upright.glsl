#include "air"
#include "pull"

// Columns, beams and walls in the distance, whose feet fade into mist.
uniform float mist; // part of the height that fades into mist, from 0 to 1

// Writes the colour of such an object. up: from 0 at its foot to 1 at its top; inside: distance from its outline in world units, negative outside;
// density: ink on it.
void stand(float up, float inside, float density) {
    float clear = smoothstep(0.0, mist + 0.001, up + 0.25 * (cloud(place * vec2(0.1, 0.25) + seed) - 0.5));
    colour = vec4(solidFar(1.0, density), 1.0) * sharp(inside) * clear;
}
