#include "hero"
// The night during the hero's greatest skills, the ultimas. It comes in from the edges of the view; tint.a says how far. It stays light around her
// and along the ground, so that all fighters are visible.
uniform vec4 view; // left, bottom, width and height of the visible area, in world units

void main() {
    vec2 away = (place - view.xy) / view.zw * 2.0 - 1.0;
    float wash = cloud(place * vec2(0.05, 0.13) + 3.0);
    float late = 1.0 - 0.55 * length(away) + 0.5 * (wash - 0.5);
    float amount = 0.96 * smoothstep(0.0, 0.5, tint.a * 1.5 - late);
    float height = place.y - _HeroPlace.w;
    float dawn = exp(-pow(max(height, 0.0) / (5.0 + 7.0 * wash), 2.0)) * smoothstep(mix(-2.5, -14.0, flies()), 0.5, height);
    vec2 from = (place - _HeroPlace.xy) / (5.0 + 3.0 * wash);
    float light = 0.5 * dawn + 0.75 * exp(-dot(from, from));
    vec3 tone = mix(vec3(0.075, 0.09, 0.10), vec3(0.93, 0.94, 0.86), min(light, 1.0) * (0.75 + 0.5 * wash));
    amount *= 1.0 - 0.5 * (1.0 - flies()) * smoothstep(-4.0, -0.2, height) * smoothstep(0.5, 0.0, height); // the ground below the hero stays visible
    colour = vec4(tone * amount, amount);
}
