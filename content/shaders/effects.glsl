// What is gone in the end draws together in drops.
const float apart = 0.42; // the places that draw it

float inkAt(vec2 uv) { return clamp(uv, 0.0, 1.0) == uv ? smoothstep(0.9, 1.0, textureLod(picture, vec3(uv, page), 0.0).a) : 0.0; }

// How much ink comes to here: some of these places are strong, others weak. At 1.5 nothing is left.
float drawnTogether(vec2 p, mat3x2 toPicture, float own) {
    vec2 cell = floor(p / apart);
    float sum = 0.0;
    for (int i = 0; i < 9; i++) {
        vec2 there = cell + vec2(i % 3 - 1, i / 3 - 1), heart = there + 0.2 + 0.6 * vec2(hash(there + own), hash(there + own + 17.0));
        float near = max(1.0 - dot(p / apart - heart, p / apart - heart), 0.0);
        if (near > 0.0) sum += near * near * (0.3 + 1.2 * hash(there + own + 31.0)) * inkAt(toPicture * vec3(apart * heart, 1));
    }
    return sum;
}

// Of a place with ink: whether it is still there, when so much has parted.
float isLeft(vec2 p, mat3x2 toPicture, float own, float parted, float ink) {
    float wet = parted == 0.0 ? 1.0 : ink > 0.0 ? drawnTogether(p, toPicture, own) + 0.1 - 1.6 * parted : -1.0;
    return clamp(wet / max(fwidth(wet), 0.01) + 0.5, 0.0, 1.0);
}

// Pictures, figures and letters that flash, fade, dissolve, change their colour or are seen only through a mask.
// Play knows these values by several names: each of them works.
uniform float _FillPhase;                                                               // flash, from 0 to 1
uniform float _Alpha = 1.0, _Alpha2 = 1.0, _Fade = 1.0, _ScreenAlpha = 1.0;             // opacity
uniform float _Dissolve;                                                                // gone, from 0 to 1
uniform float _Melt;                                                                    // the same of somebody who falls
uniform vec4 _TintColor = vec4(1), _Color = vec4(1), _BaseColor = vec4(1);
uniform vec4 _EmisColor = vec4(0);                                                      // added light
uniform float _BurntFrom = 9999.0;                                                      // the height in the world from which on all has burnt away
uniform float _Water;                                                                   // in the ink of whoever comes: at 0 it has dried
uniform vec4 _Body, _Mask;                                                              // what they cover in the world
uniform vec2 _Offset;                                                                   // of the picture on its page, in pixels
uniform float _IcePower;                                                                // of a barrier that burns away: gone at 0.2
uniform float _Crack;                                                                   // broken, from 0 to 1
uniform sampler2DArray _DissolveSrc;                                                    // the pattern in which it goes, or else blots
uniform vec4 _DissolveSrc_ST = vec4(1, 1, 0, 0);                                        // how often, and moved how far
uniform vec3 maskAlong, maskAcross;                                                     // from the world to the mask's picture
uniform vec4 maskRegion;
uniform float maskPage;

vec4 multiplied(vec4 c) { return vec4(c.rgb * c.a, c.a); }

// The higher, the longer it stays: hairs of a brush that was pulled over dry paper.
float pattern() {
    vec2 at = uv * pictureSize / 256.0 * _DissolveSrc_ST.xy + _DissolveSrc_ST.zw;
    if (textureSize(_DissolveSrc, 0).x > 1) return texture(_DissolveSrc, vec3(at, 0)).r;
    vec2 p = rotated(place, 0.5);
    p.y += 1.6 * noise(p * vec2(0.2, 0.1)); // no hand pulls it straight
    float hairs = 0.4 * noise(p * vec2(0.3, 1.5)) + 0.35 * noise(p * vec2(0.3, 4.5)) + 0.25 * noise(p * vec2(0.8, 7.5));
    return smoothstep(0.2, 0.8, hairs);
}

// What goes turns into strokes of ink first, and they run dry. Neither has a soft border.
vec4 dissolved(vec4 c) {
    float gone = max(_Dissolve, 5.0 * _IcePower);
    if (gone == 0.0) return c;
    float left = pattern() - gone * 1.3 + 0.15, pixel = max(fwidth(left), 2.2 * fwidth(place.x));
    float black = clamp((0.12 - left) / pixel, 0.0, 1.0) * smoothstep(0.6, 0.9, c.a); // mist has no ink to lose
    return vec4(mix(c.rgb, ink * c.a, black), c.a) * clamp(left / pixel, 0.0, 1.0);
}

vec2 uvPerUnit() { return vec2(dFdx(uv.x) / dFdx(place.x), dFdy(uv.y) / dFdy(place.y)); }

// Ink floods whoever lies there, from above, and draws together in drops that fall.
vec4 molten(vec2 at) {
    const float size = 1.5; // of the drops
    float parted = smoothstep(0.35, 1.0, _Melt);
    vec2 perUnit = uvPerUnit(), from = place + vec2(0, 3.0 * parted * parted);
    vec4 c = texture(picture, vec3(at + (from - place) * perUnit, page));
    float run = 0.15 + 0.3 * noise(place * vec2(4.0, 0.4)), black = smoothstep(-0.03, 0.03, _Melt - run);
    c *= mix(1.0, smoothstep(0.95, 1.0, c.a), smoothstep(0.0, 0.2, _Melt)); // mist has no ink
    mat3x2 toPicture = mat3x2(size * perUnit.x, 0, 0, size * perUnit.y, at - place * perUnit);
    return vec4(mix(c.rgb, ink * c.a, black), c.a) * isLeft(from / size, toPicture, 0.0, parted, c.a);
}

// Whoever comes is there at once, as a dry brush pulls him up from his feet: torn black ink, with bare paper between its hairs. From his feet up they
// close, and only when the ink dries his greys show. Of his mask nothing is torn.
vec4 formed(vec2 at) {
    vec4 c = texture(picture, vec3(at, page));
    vec2 fromMask = 2.0 * (place - _Mask.xy) / max(_Mask.zw, 0.01) - 1.0, p = place - _Body.xy - vec2(0.5 * _Body.z, 0);
    float high = p.y / _Body.w;
    p.x = p.x / (0.5 + 0.5 * max(high, 0.0)) + 0.15 * p.y; // the hairs spread
    float bare = 0.5 * noise(p * vec2(3.5, 0.5)) + 0.5 * noise(p * vec2(19.0, 1.2));
    float inked = 0.53 + max(1.2 - _Water - 0.7 * high, 0.0) + 0.5 * smoothstep(1.4, 0.9, length(fromMask)) - bare;
    float dark = smoothstep(0.8, 0.55, c.g / max(c.a, 0.01));
    c.rgb = mix(c.rgb, ink * c.a, dark * smoothstep(0.0, 0.5, _Water));
    return c * clamp(inked / max(fwidth(inked), 0.01) + 0.5, 0.0, 1.0);
}

// Burns from above as paper does: charred along an uneven border, on which it still glows.
vec4 burnt(vec4 c) {
    if (_BurntFrom == 9999.0) return c;
    float left = _BurntFrom - place.y + 9.0 * (noise(place * vec2(0.2, 0.04)) - 0.5) + 1.2 * (noise(place * vec2(1.7, 0.6)) - 0.5);
    float glow = smoothstep(0.35, 0.15, left) * smoothstep(0.25, 0.6, noise(place * 0.9 + 7.0));
    vec3 charred = mix(ink, vec3(1.0, 0.72, 0.38), glow) * c.a;
    return vec4(mix(charred, c.rgb, smoothstep(0.4, 1.6, left)), c.a) * smoothstep(0.0, 0.06, left);
}

// Two nets of veins: the second opens when much is broken. Their rims catch the light.
vec4 cracked(vec4 c) {
    if (_Crack == 0.0) return c;
    vec2 at = uv * pictureSize * 0.022;
    at += 0.5 * vec2(noise(at * 3.0), noise(at * 3.0 + 9.0));
    float vein = min(abs(noise(at) - 0.5), abs(noise(at * 1.7 + 4.0) - 0.5) + 0.12 * (1.0 - _Crack));
    float wide = 0.015 + 0.05 * _Crack;
    vec3 lit = mix(c.rgb, paper * c.a, 0.55 * smoothstep(2.2 * wide, wide, vein));
    return vec4(mix(lit, ink * c.a, smoothstep(wide, 0.6 * wide, vein)), c.a);
}

float masked() {
    vec2 at = vec2(dot(maskAlong, vec3(place, 1)), dot(maskAcross, vec3(place, 1)));
    bool inside = clamp(at, 0.0, 1.0) == at;
    float ink = texture(picture, vec3(mix(maskRegion.xy, maskRegion.zw, at), maskPage)).a;
    return maskRegion == vec4(0) ? 1.0 : inside ? ink : 0.0;
}

void main() {
    vec2 at = uv + _Offset / pictureSize;
    vec4 found = _Melt > 0.0 ? molten(at) : _Water > 0.0 ? formed(at) : texture(picture, vec3(at, page));
    found = cracked(burnt(dissolved(found))) * multiplied(_TintColor) * multiplied(_Color) * multiplied(_BaseColor);
    found.rgb += _EmisColor.rgb * _EmisColor.a * found.a;
    found.rgb = mix(found.rgb, fill.rgb * found.a, fill.a);
    found.rgb = mix(found.rgb, vec3(found.a), _FillPhase);
    colour = found * tint * (_Alpha * _Alpha2 * _Fade * _ScreenAlpha * masked() * seen());
}
