// Clouds that drift: pulls of a dry brush, one beside the other, whose hairs part towards their ends.
uniform float _CloudAlpha, foot;
uniform vec4 _BaseColor = vec4(1);
uniform float _UnscaleTime;
uniform vec4 _CloudTilling = vec4(1, 0.7, 0, 0), _CloudOffsetAll = vec4(0, 0.5, 0, 0); // of the pattern: upwards in parts of the cloud's height

// Where there is any: 0..1, sharp at its borders. p: a place of the pattern.
float pulls(vec2 p, float dense) {
    float high = smoothstep(foot, foot + 14.0, place.y) * smoothstep(0.0, 0.15, uv.x) * smoothstep(1.0, 0.85, uv.x);
    p.y += 0.35 * noise(vec2(p.x * 1.3, 3.0));
    float hair = 0.45 * noise(vec2(p.x * 1.6, p.y * 13.0)) + 0.3 * noise(vec2(p.x * 3.0, p.y * 42.0))
        + 0.25 * noise(vec2(p.x * 7.0, p.y * 90.0)) - 0.5;
    return smoothstep(0.0, 0.4, 1.8 * (noise(p * vec2(0.9, 1.7)) - 0.5) + 2.2 * hair + dense - 1.6 * (1.0 - high));
}

vec2 pattern(float speed) {
    return vec2(place.x * 0.045 + _UnscaleTime * speed, (1.0 - uv.y) * 6.4) * _CloudTilling.xy + _CloudOffsetAll.xy;
}
