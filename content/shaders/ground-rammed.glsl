#include "ground"

// Earth that was laid in layers, and has bent under its own weight: they rise out of the dark in one great fold, which the floor cuts off.
const float layer = 1.8, high = 6.0;

float layers(vec2 p) {
    float wide = p.x < 0.0 ? 10.0 : 15.0, x = p.x / wide, spread = 1.0 + x * x * x * x, steep = 4.0 * high * x * x * x / (wide * spread * spread);
    float bent = p.y + high / spread - 0.5 * noise(vec2(p.x * 0.11, seed)), number = floor(bent / layer + 0.5), own = hash(vec2(number, seed));
    float away = (bent - number * layer) / sqrt(1.0 + steep * steep), pressed = noise(vec2(p.x * 0.1, own * 70.0));
    return pulled(0.12 + 0.6 * pressed - abs(away), 1.3 - 0.4 * own - 0.35 * x * x - 0.07 * p.y, vec2(p.x, 1.3 * away + 9.0 * own));
}

void main() {
    begin(torn);
    finish(farAway, 0.85 * layers(vec2(markAt(below.x, 54.0).x - 20.0, depth)));
}
