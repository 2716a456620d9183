// What is about to strike: red runs along its outline, and soaks into it when its turn has come. Then it is painted anew: vermilion where light
// falls on it, dry dark crimson on the other side, with its lines of ink, and within one clean line of paper, by which it is also found where red
// is only a grey. What is black and broad keeps a few dry strokes of that. On giants they are as broad as the red ones, and the paper is bare on
// the lit side only.

uniform vec4 held; // the far end of what strikes, and the way from there to where it is held, of which a unit is so much

const float soft = 1.2; // levels of the picture: outlines are looked for in a blurred one, or small things would show their pixels

// How far here is from the outline, as a part of so many pixels, up to 1. The middle of what is narrower has 1, too; y tells how narrow that is.
vec2 inside(float pixels) {
    const int pairs = 5;
    vec2 right = pixels * dFdx(uv), up = pixels * dFdy(uv), found = vec2(0);
    for (int i = 0; i < pairs; i++) {
        float turn = 3.1416 * float(i) / float(pairs);
        vec2 way = right * cos(turn) + up * sin(turn);
        float one = texture(picture, vec3(uv + way, page), soft).a, other = texture(picture, vec3(uv - way, page), soft).a;
        found += vec2(abs(one - other), (1.0 - one) * (1.0 - other)) / float(pairs);
    }
    return vec2(cos(1.5708 * found.x), found.y);
}

// How far here is on the way from the border in the shade to the one in the light, from 0 to 1. Neither is looked for far away.
// y tells how much room there is between them, from 0 to 1.
vec2 lit(float pixels) {
    vec2 way = pixels * (0.6 * sign(dFdx(place.x)) * dFdx(uv) + 0.8 * sign(dFdy(place.y)) * dFdy(uv));
    float above = 0.3, below = 0.3;
    for (float i = 1.0; i < 4.0; i++) {
        above += texture(picture, vec3(uv + i * way, page), soft).a;
        below += texture(picture, vec3(uv - i * way, page), soft).a;
    }
    return vec2(below / (above + below), (above + below - 0.6) / 6.0);
}

// Units across what strikes, and along it from its far end. What bends lies on its side in its picture, and has no such end.
vec2 alongIt() {
    if (held.zw == vec2(0)) return 0.01 * uv.yx * pictureSize;
    vec2 away = place - held.xy, way = normalize(held.zw);
    return vec2(dot(away, vec2(-way.y, way.x)), dot(away, way));
}

// The red runs out in hairs before the end that is held: a hand shall wear no glove.
float reach(float blot, vec2 p) {
    return smoothstep(0.8, 0.75, p.y * length(held.zw) + 0.2 * (blot - 0.5) + 0.35 * (noise(p * vec2(6.0, 0.5)) - 0.5));
}

// rim: how broad the line of paper is. finer: so much narrower and rarer are the strokes that stay black on what is broad.
void heat(float rim, float finer) {
    vec4 found = texture(picture, vec3(uv, page)), around = textureLod(picture, vec3(uv, page), 5.0);
    vec3 plain = found.rgb / max(found.a, 0.01);
    float usual = max(around.g / max(around.a, 0.01), 0.05), pale = smoothstep(0.2, 0.3, usual); // of the weapon by and large
    float drawn = mix(smoothstep(0.35, 0.6, plain.g), smoothstep(0.5, 0.25, plain.g / usual), pale); // black has lines of light, which are ink now
    float pixels = rim * screen.w / 220.0;
    vec2 deep = inside(pixels), p = alongIt();
    float blot = noise(p * vec2(2.6 * finer, 0.4) + 9.0), reached = reach(blot, p);
    float soaked = smoothstep(-0.1, 0.1, 1.4 * fill.a - 0.5 - 0.8 * blot) * reached;

    vec2 across = lit(2.0 * pixels);
    float narrow = max(pale, held.zw == vec2(0) ? 1.0 : smoothstep(0.48, 0.36, across.y)); // there is no room for strokes side by side
    float whole = max(narrow, step(1.1, finer)); // its outline is closed
    float hairs = noise(p * vec2(20, 0.6)) - 0.5, load = blot + 0.35 * hairs + 0.4 * smoothstep(0.5, 0.65, across.x);
    float light = across.x + 0.3 * hairs + 0.25 * (load - 0.5) + 0.1 * whole;
    light *= mix(1.0, smoothstep(0.6, 0.85, plain.g / usual), pale);
    vec3 red = mix(fill.rgb * vec3(0.5, 0.12, 0.3), fill.rgb * vec3(0.8, 0.6, 0.6), smoothstep(0.34, 0.39, light));
    red = mix(red, fill.rgb, smoothstep(0.46, 0.51, light));
    red = mix(red, ink, max(drawn, whole * smoothstep(0.95, 0.8, deep.x)) * smoothstep(0.3, 0.1, deep.y));
    vec3 painted = mix(plain, red, max(smoothstep(0.0, 0.06, load - 0.4 / finer), narrow));
    painted = mix(painted, paper, smoothstep(0.7, 0.42, deep.x) * max(whole, smoothstep(0.52, 0.6, light)));

    float line = smoothstep(0.95, 0.75, deep.x) * smoothstep(0.0, 0.2, fill.a) * reached;
    vec3 wet = mix(mix(plain, fill.rgb, line), painted, soaked);
    found.rgb = mix(found.rgb, wet * found.a, max(soaked, line));
    colour = found * vec4(mix(tint.rgb, vec3(tint.a), max(soaked, line)), tint.a) * seen(); // no air dims it
}
