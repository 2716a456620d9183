// A bank of clouds in long strokes, under a sky that still has light.
uniform float _CloudAlpha, foot;
uniform vec4 _BaseColor = vec4(1);
uniform float _UnscaleTime;
uniform vec4 _CloudTilling = vec4(1, 0.7, 0, 0), _CloudOffsetAll = vec4(0, 0.5, 0, 0); // of the pattern: upwards in parts of the cloud's height
uniform vec4 _CloudOffsetA; // of this cloud alone

void main() {
    float high = smoothstep(foot, foot + 14.0, place.y) * smoothstep(0.0, 0.15, uv.x) * smoothstep(1.0, 0.85, uv.x);
    vec2 p = vec2(place.x * 0.045, (1.0 - uv.y) * 6.4) * _CloudTilling.xy + _CloudOffsetAll.xy + _CloudOffsetA.xy + vec2(_UnscaleTime * 0.012, 0.0);
    float mass = cloud(p + 1.3 * cloud(p * vec2(0.8, 1.6) + 4.0));
    float amount = smoothstep(0.5, 0.78, mass + 0.25 * (high - 0.6)) * high;
    vec3 tone = mix(paper, vec3(1.0), 0.2 * smoothstep(0.55, 0.8, mass)) * _BaseColor.rgb;
    amount *= 0.5 * _CloudAlpha;
    colour = vec4(tone * amount, amount);
}
