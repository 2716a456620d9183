// Whoever falls: what his ink (`flung`) and his mask (`severed`) have in common.
uniform vec4 way;    // his middle, and which way the blow went
uniform vec4 shown;  // what his pictures show
uniform float size, own;
uniform float ground = -1e9;
uniform float age;   // from 0 to 1

float sharp(float inside) { return clamp(inside / max(fwidth(inside), 0.01) + 0.5, 0.0, 1.0); }

// A place, counted along the blow and across it, in his sizes.
vec2 alongBlow(vec2 p) { return vec2(dot(p, way.zw), dot(p, vec2(-way.w, way.z))) / size; }

// All of him is on the first page, and his mask on the next one.
vec4 hisAt(vec2 p, float leaf) {
    vec2 at = vec2(0, 1) + (p - shown.xy) * vec2(1, -1) / shown.zw;
    return clamp(at, 0.0, 1.0) == at ? textureLod(picture, vec3(at, page + leaf), 0.0) : vec4(0);
}

// 0 in the ground: he sinks behind it.
float aboveGround() { return sharp(place.y - ground + 0.4); }
