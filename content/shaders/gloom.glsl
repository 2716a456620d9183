// Darkens what lies behind it, the higher the more by its tint, and everywhere by its power. To be multiplied.
uniform float _DarkPower, foot;

void main() {
    float high = smoothstep(foot, foot + 20.0, place.y);
    colour = vec4(mix(vec3(1.0), tint.rgb, high) * (1.0 - 0.4 * _DarkPower), 1.0);
}
