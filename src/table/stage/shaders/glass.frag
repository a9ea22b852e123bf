VARYING vec2 pictureAt;
VARYING vec4 tint;
VARYING float light;

// A translucent tile: only its picture is solid. The body has none.
void MAIN()
{
    vec4 picture = tint.a > 0.0 ? texture(atlas, pictureAt, -0.7) : vec4(0.0);
    float clear = (1.0 - picture.a) * glass.a;
    float cover = picture.a + clear;
    vec3 colour = (picture.rgb + (glass.rgb + tint.rgb) * clear) / max(cover, 0.001);
    FRAGCOLOR = vec4(colour * (0.4 + 0.6 * light), cover);
}
