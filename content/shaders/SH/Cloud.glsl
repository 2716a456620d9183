#include "driven"

// Under a sky that still has light.
uniform vec4 _CloudOffsetA; // of this cloud alone

void main() {
    // It has run into wet paper.
    float amount = 0.5 * _CloudAlpha * smoothstep(0.1, 1.5, pulls(pattern(0.012) + _CloudOffsetA.xy));
    colour = vec4(mix(paper, vec3(1.0), 0.1) * _BaseColor.rgb * amount, amount);
}
