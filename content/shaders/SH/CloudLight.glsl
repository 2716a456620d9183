// The same bank when night has come over it: ink, with embers at its borders.
uniform float _CloudAlpha, foot;
uniform vec4 _BaseColor = vec4(1);
uniform float _UnscaleTime;
uniform vec4 _CloudTilling = vec4(1, 0.7, 0, 0), _CloudOffsetAll = vec4(0, 0.5, 0, 0); // of the pattern: upwards in parts of the cloud's height

void main() {
    float high = smoothstep(foot, foot + 14.0, place.y) * smoothstep(0.0, 0.15, uv.x) * smoothstep(1.0, 0.85, uv.x);
    vec2 p = vec2(place.x * 0.045, (1.0 - uv.y) * 6.4) * _CloudTilling.xy + _CloudOffsetAll.xy + vec2(_UnscaleTime * 0.03, 0.0);
    float mass = cloud(p + 1.6 * cloud(p * vec2(0.8, 1.6) - vec2(_UnscaleTime * 0.02, 4.0)));
    float body = smoothstep(0.42, 0.6, mass + 0.35 * (high - 0.6)) * high;
    float rim = 1.0 - smoothstep(0.45, 0.85, body);
    vec3 tone = mix(ink * 1.3, _BaseColor.rgb, rim * 0.9);
    body *= 0.7 * _CloudAlpha;
    colour = vec4(tone * body, body);
}
