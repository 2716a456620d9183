// Images, figures and text that flash, fade, dissolve, burn, crack, melt, change their colour, or are visible only through a mask.

// ---- drops into which the ink of a melting figure gathers
const float apart = 0.42; // average distance between two drops, in the units of p

// Returns whether the texture has opaque ink at uv, from 0 to 1.
float inkAt(vec2 uv) { return clamp(uv, 0.0, 1.0) == uv ? smoothstep(0.9, 1.0, textureLod(picture, vec3(uv, page), 0.0).a) : 0.0; }

// Returns how much ink gathers at p, from 0 to about 1.5: the more, the longer it stays. toPicture: converts p to texture coordinates; own: a seed.
float gathered(vec2 p, mat3x2 toPicture, float own) {
    vec2 cell = floor(p / apart);
    float sum = 0.0;
    for (int i = 0; i < 9; i++) {
        vec2 there = cell + vec2(i % 3 - 1, i / 3 - 1), heart = there + 0.2 + 0.6 * vec2(hash(there + own), hash(there + own + 17.0));
        float near = max(1.0 - dot(p / apart - heart, p / apart - heart), 0.0);
        if (near > 0.0) sum += near * near * (0.3 + 1.2 * hash(there + own + 31.0)) * inkAt(toPicture * vec3(apart * heart, 1));
    }
    return sum;
}

// Returns whether ink is still visible at p, from 0 to 1. parted: how far it has gathered into drops, from 0 to 1, when all of it is gone; ink:
// opacity of the figure at p.
float remains(vec2 p, mat3x2 toPicture, float own, float parted, float ink) {
    float wet = parted == 0.0 ? 1.0 : ink > 0.0 ? gathered(p, toPicture, own) + 0.1 - 1.6 * parted : -1.0;
    return clamp(wet / max(fwidth(wet), 0.01) + 0.5, 0.0, 1.0);
}

// ---- values that materials, components and animations set

// Several have the same meaning, because each is set by something else. Their effects are combined.
uniform float _FillPhase; // white flash, from 0 to 1
uniform float _Alpha = 1.0, _Alpha2 = 1.0, _Fade = 1.0, _ScreenAlpha = 1.0; // opacity, from 0 to 1
uniform float _Dissolve; // how much has dissolved, from 0 to 1
uniform float _Melt; // how much of a defeated figure has melted, from 0 to 1
uniform vec4 _TintColor = vec4(1), _Color = vec4(1), _BaseColor = vec4(1); // factors for the colour
uniform vec4 _EmisColor = vec4(0); // colour of added light, as strong as its alpha
uniform float _BurntFrom = 9999.0; // height in world units above which everything has burnt away; 9999 for none
uniform float _Water; // how wet the ink of an appearing figure is, from 1 to 0, when it has appeared
uniform vec4 _Body, _Mask; // left, bottom, width and height of that figure and of its mask, in world units
uniform vec2 _Offset; // shift of the image on its texture, in pixels
uniform float _IcePower; // how far a barrier has dissolved, from 0 to 0.2
uniform float _Crack; // how cracked an object is, from 0 to 1
uniform sampler2DArray _DissolveSrc; // texture that says what dissolves last; if not set, streaks of a dry brush
uniform vec4 _DissolveSrc_ST = vec4(1, 1, 0, 0); // x, y: how often that texture repeats on 256 pixels; z, w: its offset
uniform vec3 maskAlong, maskAcross; // convert world positions to positions on the mask, from 0 to 1
uniform vec4 maskRegion; // left, top, right and bottom of the mask's image on its texture layer; all 0 without a mask
uniform float maskPage; // that layer

// Returns the premultiplied colour.
vec4 premultiplied(vec4 c) { return vec4(c.rgb * c.a, c.a); }

// Returns how long this pixel stays while the image dissolves, from 0 to 1.
float pattern() {
    vec2 at = uv * pictureSize / 256.0 * _DissolveSrc_ST.xy + _DissolveSrc_ST.zw;
    if (textureSize(_DissolveSrc, 0).x > 1) return texture(_DissolveSrc, vec3(at, 0)).r;
    vec2 p = rotated(place, 0.5);
    p.y += 1.6 * noise(p * vec2(0.2, 0.1)); // strokes by hand are never straight
    float hairs = 0.4 * noise(p * vec2(0.3, 1.5)) + 0.35 * noise(p * vec2(0.3, 4.5)) + 0.25 * noise(p * vec2(0.8, 7.5));
    return smoothstep(0.2, 0.8, hairs);
}

// Dissolves the image. Parts of it first turn into black strokes, and these run dry. Both have hard edges.
vec4 dissolved(vec4 c) {
    float gone = max(_Dissolve, 5.0 * _IcePower);
    if (gone == 0.0) return c;
    float left = pattern() - gone * 1.3 + 0.15, pixel = max(fwidth(left), 2.2 * fwidth(place.x));
    float black = clamp((0.12 - left) / pixel, 0.0, 1.0) * smoothstep(0.6, 0.9, c.a); // translucent mist doesn't turn black
    return vec4(mix(c.rgb, ink * c.a, black), c.a) * clamp(left / pixel, 0.0, 1.0);
}

// Returns how much the texture coordinates change per world unit.
vec2 uvPerUnit() { return vec2(dFdx(uv.x) / dFdx(place.x), dFdy(uv.y) / dFdy(place.y)); }

// Melts a figure: ink covers it in vertical runs, and gathers into drops that fall. at: texture coordinates.
vec4 melted(vec2 at) {
    const float size = 1.5; // scale of the drops
    float parted = smoothstep(0.35, 1.0, _Melt);
    vec2 perUnit = uvPerUnit(), from = place + vec2(0, 3.0 * parted * parted);
    vec4 c = texture(picture, vec3(at + (from - place) * perUnit, page));
    float run = 0.15 + 0.3 * noise(place * vec2(4.0, 0.4)), black = smoothstep(-0.03, 0.03, _Melt - run);
    c *= mix(1.0, smoothstep(0.95, 1.0, c.a), smoothstep(0.0, 0.2, _Melt)); // translucent mist disappears first
    mat3x2 toPicture = mat3x2(size * perUnit.x, 0, 0, size * perUnit.y, at - place * perUnit);
    return vec4(mix(c.rgb, ink * c.a, black), c.a) * remains(from / size, toPicture, 0.0, parted, c.a);
}

// Lets a figure appear. All of it is visible at once, in black ink from a dry brush. The gaps between the bristles close from the feet upwards, and
// its greys appear only when the ink has dried. Its mask has no gaps.
vec4 formed(vec2 at) {
    vec4 c = texture(picture, vec3(at, page));
    vec2 fromMask = 2.0 * (place - _Mask.xy) / max(_Mask.zw, 0.01) - 1.0, p = place - _Body.xy - vec2(0.5 * _Body.z, 0);
    float high = p.y / _Body.w;
    p.x = p.x / (0.5 + 0.5 * max(high, 0.0)) + 0.15 * p.y; // the bristles spread upwards
    float bare = 0.5 * noise(p * vec2(3.5, 0.5)) + 0.5 * noise(p * vec2(19.0, 1.2));
    float inked = 0.53 + max(1.2 - _Water - 0.7 * high, 0.0) + 0.5 * smoothstep(1.4, 0.9, length(fromMask)) - bare;
    float dark = smoothstep(0.8, 0.55, c.g / max(c.a, 0.01));
    c.rgb = mix(c.rgb, ink * c.a, dark * smoothstep(0.0, 0.5, _Water));
    return c * clamp(inked / max(fwidth(inked), 0.01) + 0.5, 0.0, 1.0);
}

// Burns the image away from above, as paper does: its uneven edge is charred and still glows.
vec4 burnt(vec4 c) {
    if (_BurntFrom == 9999.0) return c;
    float left = _BurntFrom - place.y + 9.0 * (noise(place * vec2(0.2, 0.04)) - 0.5) + 1.2 * (noise(place * vec2(1.7, 0.6)) - 0.5);
    float glow = smoothstep(0.35, 0.15, left) * smoothstep(0.25, 0.6, noise(place * 0.9 + 7.0));
    vec3 charred = mix(ink, vec3(1.0, 0.72, 0.38), glow) * c.a;
    return vec4(mix(charred, c.rgb, smoothstep(0.4, 1.6, left)), c.a) * smoothstep(0.0, 0.06, left);
}

// Draws two nets of cracks with light edges. The second one appears only on an object that is almost broken.
vec4 cracked(vec4 c) {
    if (_Crack == 0.0) return c;
    vec2 at = uv * pictureSize * 0.022;
    at += 0.5 * vec2(noise(at * 3.0), noise(at * 3.0 + 9.0));
    float vein = min(abs(noise(at) - 0.5), abs(noise(at * 1.7 + 4.0) - 0.5) + 0.12 * (1.0 - _Crack));
    float wide = 0.015 + 0.05 * _Crack;
    vec3 lit = mix(c.rgb, paper * c.a, 0.55 * smoothstep(2.2 * wide, wide, vein));
    return vec4(mix(lit, ink * c.a, smoothstep(wide, 0.6 * wide, vein)), c.a);
}

// Returns the opacity by the mask, from 0 to 1. Always 1 without a mask.
float masked() {
    vec2 at = vec2(dot(maskAlong, vec3(place, 1)), dot(maskAcross, vec3(place, 1)));
    bool inside = clamp(at, 0.0, 1.0) == at;
    float ink = texture(picture, vec3(mix(maskRegion.xy, maskRegion.zw, at), maskPage)).a;
    return maskRegion == vec4(0) ? 1.0 : inside ? ink : 0.0;
}

void main() {
    vec2 at = uv + _Offset / pictureSize;
    vec4 found = _Melt > 0.0 ? melted(at) : _Water > 0.0 ? formed(at) : texture(picture, vec3(at, page));
    found = cracked(burnt(dissolved(found))) * premultiplied(_TintColor) * premultiplied(_Color) * premultiplied(_BaseColor);
    found.rgb += _EmisColor.rgb * _EmisColor.a * found.a;
    found.rgb = mix(found.rgb, fill.rgb * found.a, fill.a);
    found.rgb = mix(found.rgb, vec3(found.a), _FillPhase);
    colour = found * tint * (_Alpha * _Alpha2 * _Fade * _ScreenAlpha * masked() * seen());
}
