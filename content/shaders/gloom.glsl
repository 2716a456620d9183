// Darkens what is behind the quad. Needs the blend mode Multiply. The tint has its full effect from 20 units above foot on, and none below foot.
// _DarkPower, from 0 to 1, darkens all heights equally.
uniform float _DarkPower, foot;

void main() {
    float high = smoothstep(foot, foot + 20.0, place.y);
    colour = vec4(mix(vec3(1.0), tint.rgb, high) * (1.0 - 0.4 * _DarkPower), 1.0);
}
