// What is about to strike: red soaks into it within a rim of bare paper, or it would be lost before a sky of the same depth.
// What is pale by and large keeps its lines of ink, and what is black its lights.
float outside() {
    vec2 right = dFdx(uv), up = dFdy(uv);
    float least = 1.0, pixels = screen.w / 400.0;
    for (int i = 0; i < 8; i++) {
        vec2 way = pixels * vec2(cos(float(i) * 0.785), sin(float(i) * 0.785));
        least = min(least, textureLod(picture, vec3(uv + right * way.x + up * way.y, page), 0.0).a);
    }
    return smoothstep(0.7, 0.3, least);
}

void main() {
    vec4 found = texture(picture, vec3(uv, page)), around = textureLod(picture, vec3(uv, page), 5.0);
    vec3 plain = found.rgb / max(found.a, 0.01);
    float pale = smoothstep(0.25, 0.35, around.g / max(around.a, 0.01));
    vec3 drawn = mix(mix(fill.rgb, paper, smoothstep(0.4, 0.7, plain.r)), mix(ink, fill.rgb, smoothstep(0.15, 0.5, plain.g)), pale);
    float wet = smoothstep(-0.1, 0.1, fill.a - 0.1 - 0.8 * noise(uv * pictureSize * 0.02));
    found.rgb = mix(found.rgb, mix(drawn, paper, outside()) * found.a, wet);
    colour = found * vec4(mix(tint.rgb, vec3(tint.a), wet), tint.a) * seen(); // no air dims it
}
