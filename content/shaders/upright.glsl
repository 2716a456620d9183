#include "air"
#include "pull"

// What carries a roof: the brush is wet in its shadow, and dry before it reaches the light. Its foot is lost in mist.
uniform float mist;

// up: from the foot, in heights of the whole.
void stand(float up, float inside, float density) {
    float clear = smoothstep(0.0, mist + 0.001, up + 0.25 * (cloud(place * vec2(0.1, 0.25) + seed) - 0.5));
    colour = vec4(solidFar(1.0, density), 1.0) * sharp(inside) * clear;
}
