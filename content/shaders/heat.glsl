// What is about to strike: red runs along its outline, and soaks into it when its turn has come, within a line of ink and one of bare paper:
// so it also stands out where red is only a grey, on black as well as on pale ground. Both lines are thin round a narrow blade, or no red would
// be left of it. What is pale by and large keeps its lines of ink, and what is black its lights.

// How much of a circle round here it covers.
float covered(float pixels, int count) {
    vec2 right = dFdx(uv), up = dFdy(uv);
    float found = 0.0;
    for (int i = 0; i < count; i++) {
        float turn = 6.2832 * (float(i) + 0.5) / float(count);
        vec2 way = pixels * vec2(cos(turn), sin(turn));
        found += textureLod(picture, vec3(uv + right * way.x + up * way.y, page), 0.0).a;
    }
    return found / float(count);
}

// rim: how broad the line of paper is.
void heat(float rim) {
    vec4 found = texture(picture, vec3(uv, page)), around = textureLod(picture, vec3(uv, page), 5.0);
    vec3 plain = found.rgb / max(found.a, 0.01);
    float pale = smoothstep(0.25, 0.35, around.g / max(around.a, 0.01));
    vec3 drawn = mix(mix(fill.rgb, paper, smoothstep(0.4, 0.7, plain.g)), mix(ink, fill.rgb, smoothstep(0.15, 0.5, plain.g)), pale);
    float pixels = rim * screen.w / 220.0;
    pixels *= mix(0.45, 1.0, smoothstep(0.25, 0.4, covered(3.0 * pixels, 6)));
    float inside = cos(3.1416 * (1.0 - covered(pixels, 10))); // how far from its outline, up to 1
    float broad = smoothstep(0.35, 0.6, around.a), line = smoothstep(0.95, 0.75, inside);
    float soaked = smoothstep(-0.1, 0.1, 1.4 * fill.a - 0.5 - 0.8 * noise(uv * pictureSize * 0.02));
    drawn = mix(drawn, mix(fill.rgb, paper, soaked), broad * line);
    drawn = mix(ink, drawn, smoothstep(0.2 / rim, 0.45 / rim, inside + 0.2 * (1.0 - broad)));
    float wet = max(soaked, line * smoothstep(0.0, 0.2, fill.a));
    found.rgb = mix(found.rgb, drawn * found.a, wet);
    colour = found * vec4(mix(tint.rgb, vec3(tint.a), wet), tint.a) * seen(); // no air dims it
}
