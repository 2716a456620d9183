#include "driven"

// Clouds by night: black ink, and glowing edges where the brush was dry.
void main() {
    float wet = pulls(pattern(0.03)), body = laid(wet + 0.1), rim = body * (1.0 - laid(wet - 0.25));
    float amount = 0.75 * _CloudAlpha * body;
    colour = vec4(mix(ink * 1.3, _BaseColor.rgb, 0.9 * rim) * amount, amount);
}
