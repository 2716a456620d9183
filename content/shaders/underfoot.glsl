#include "marks"

// One soft pull of a wet brush below somebody's feet, flat on the floor: it thins out towards both ends and leaves single hairs there.
// Where a foot is set down it is darker.
void main() {
    pixel = fwidth(place.y);
    vec2 away = 2.0 * uv - 1.0;
    away.y += 0.3 * away.x * away.x - 0.1; // nobody pulls a straight line
    float load = (1.2 + 0.3 * fill.a) * (1.0 - length(away)) * tint.a;
    float left = load - 0.7 * bristles(vec2(1.5 * place.x, 2.2 * place.y));
    colour = vec4(ink, 1.0) * mix(0.56, 0.8, fill.a) * smoothstep(-0.3, 0.5, left) * smoothstep(0.0, 0.2, load);
}
