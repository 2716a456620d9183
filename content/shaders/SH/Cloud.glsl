#include "driven"

// Clouds by day.
uniform vec4 _CloudOffsetA; // x, y: offset of the pattern of this cloud alone

void main() {
    // Soft, as if the ink had run into wet paper.
    float amount = 0.5 * _CloudAlpha * smoothstep(0.1, 1.5, pulls(pattern(0.012) + _CloudOffsetA.xy));
    colour = vec4(mix(paper, vec3(1.0), 0.1) * _BaseColor.rgb * amount, amount);
}
