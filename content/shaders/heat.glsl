// The telegraph of an attack, on the part of a figure that will hit. Red first runs along its outline. When the attack is the next one, the whole
// part turns red: vermilion where it is lit, a dry dark crimson on the other side, with a line of bare paper around it. That line makes it
// recognizable even without colours.
// fill: the red, and how far the part has turned red, from 0 to 1.

// x, y: far end of the part in world units. z, w: a vector whose dot product with the offset from there is 0 at the far end and 1 where the part is
// held. All 0 for a part that bends.
uniform vec4 held;

// Mipmap level in which outlines are searched. In the full texture, small parts would show single pixels.
const float soft = 1.2;

// Returns the distance from the outline, from 0 to 1 at this many pixels of the screen. It is also 1 in the middle of narrower parts; y says how
// narrow they are, from 0 to 1.
vec2 inside(float pixels) {
    const int pairs = 5;
    vec2 right = pixels * dFdx(uv), up = pixels * dFdy(uv), found = vec2(0);
    for (int i = 0; i < pairs; i++) {
        float turn = 3.1416 * float(i) / float(pairs);
        vec2 direction = right * cos(turn) + up * sin(turn);
        float one = texture(picture, vec3(uv + direction, page), soft).a, other = texture(picture, vec3(uv - direction, page), soft).a;
        found += vec2(abs(one - other), (1.0 - one) * (1.0 - other)) / float(pairs);
    }
    return vec2(cos(1.5708 * found.x), found.y);
}

// Returns the position between the dark side of the part and its lit one, from 0 to 1, and in y how broad the part is there, from 0 to 1. Searches at
// most three times as many pixels to each side.
vec2 lit(float pixels) {
    vec2 direction = pixels * (0.6 * sign(dFdx(place.x)) * dFdx(uv) + 0.8 * sign(dFdy(place.y)) * dFdy(uv));
    float above = 0.3, below = 0.3;
    for (float i = 1.0; i < 4.0; i++) {
        above += texture(picture, vec3(uv + i * direction, page), soft).a;
        below += texture(picture, vec3(uv - i * direction, page), soft).a;
    }
    return vec2(below / (above + below), (above + below - 0.6) / 6.0);
}

// Returns the position across the part and along it from its far end, in world units. A part that bends has no far end; there the position in its
// image is used.
vec2 positionOnPart() {
    if (held.zw == vec2(0)) return 0.01 * uv.yx * pictureSize;
    vec2 away = place - held.xy, direction = normalize(held.zw);
    return vec2(dot(away, vec2(-direction.y, direction.x)), dot(away, direction));
}

// Returns whether the red reaches this pixel, from 0 to 1. It ends in bristles before the end that is held, or a hand would seem to wear a red glove.
// blot: noise; p: positionOnPart().
float reach(float blot, vec2 p) {
    return smoothstep(0.8, 0.75, p.y * length(held.zw) + 0.2 * (blot - 0.5) + 0.35 * (noise(p * vec2(6.0, 0.5)) - 0.5));
}

// Writes the colour of such a part. rim: width of the paper line. finer: makes the strokes that stay black on broad parts narrower and rarer; 1 for
// giants, which also have the paper line only on their lit side.
void heat(float rim, float finer) {
    vec4 found = texture(picture, vec3(uv, page)), around = textureLod(picture, vec3(uv, page), 5.0);
    vec3 plain = found.rgb / max(found.a, 0.01);
    float usual = max(around.g / max(around.a, 0.01), 0.05), pale = smoothstep(0.2, 0.3, usual); // average brightness, and 1 for a pale part
    // On black parts, light lines turn into lines of ink.
    float drawn = mix(smoothstep(0.35, 0.6, plain.g), smoothstep(0.5, 0.25, plain.g / usual), pale);
    float pixels = rim * screen.w / 220.0;
    vec2 deep = inside(pixels), p = positionOnPart();
    float blot = noise(p * vec2(2.6 * finer, 0.4) + 9.0), reached = reach(blot, p);
    float soaked = smoothstep(-0.1, 0.1, 1.4 * fill.a - 0.5 - 0.8 * blot) * reached;

    vec2 across = lit(2.0 * pixels);
    // 1 for parts that are too narrow for several strokes side by side.
    float narrow = max(pale, held.zw == vec2(0) ? 1.0 : smoothstep(0.48, 0.36, across.y));
    float whole = max(narrow, step(1.1, finer)); // 1 if the paper line goes all around the part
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
    colour = found * vec4(mix(tint.rgb, vec3(tint.a), max(soaked, line)), tint.a) * seen(); // haze doesn't dim the red
}
