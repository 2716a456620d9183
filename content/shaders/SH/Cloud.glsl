#include "driven"

// Under a sky that still has light.
uniform vec4 _CloudOffsetA; // of this cloud alone

void main() {
    float amount = 0.45 * _CloudAlpha * laid(pulls(pattern(0.012) + _CloudOffsetA.xy) - 0.35);
    colour = vec4(mix(paper, vec3(1.0), 0.1) * _BaseColor.rgb * amount, amount);
}
