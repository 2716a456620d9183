// The last step from the painted world to the screen, without lens and grading: as develop.glsl otherwise.
uniform sampler2DArray light;
uniform float bloom;
uniform vec4 vignette;

void main() {
    vec3 c = texelFetch(picture, ivec3(uv * vec2(textureSize(picture, 0).xy), 0), 0).rgb;
    c += texture(light, vec3(uv, 0)).rgb * bloom * (1.0 - c);
    vec2 away = (uv - 0.5) * vec2(1.7, 1.5);
    c = mix(c, vignette.rgb, vignette.a * smoothstep(0.2, 1.44, dot(away, away)));
    colour = vec4(c + (hash(gl_FragCoord.xy) - 0.5) / 255.0, 1);
}
