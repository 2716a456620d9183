#include "ground"

// A quarry splits its stone along a row of holes: below them lies a block as large as a cart, one pull of the broadest brush.
float block(vec2 p) {
    const float high = 2.5, apart = 1.6;
    Mark cut = markAt(p.x, 43.0);
    float reach = 17.0 + 6.0 * cut.other, x = cut.x - 2.0, y = p.y - 1.5 - 0.5 * cut.third + 0.06 * (cut.own - 0.5) * x;
    float own = hash(vec2(floor(x / apart), cut.number));
    float hole = abs(fract(x / apart) - 0.4 - 0.2 * own) * apart - 0.24 + 0.24 * y / (0.6 + 0.7 * own);
    float middle = 2.0 * y / high - 1.0, pressed = 0.5 * middle * middle + 0.3 * noise(vec2(y * 5.0, cut.number));
    float body = min(min(y, high - y) - 0.1 * noise(p * 0.9), x - pressed);
    if (x > reach || body < -0.3) return 0.0;
    spared = sharp(body + 0.16) * smoothstep(reach, 0.5 * reach, x);
    return sharp(min(body, hole)) * hairs(vec2(x, y + 20.0 * cut.own), 1.7 - 1.7 * x * x / reach / reach - 0.15 * y);
}

void main() {
    begin(laid);
    finish(block(vec2(uv.x, depth)));
}
