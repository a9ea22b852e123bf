VARYING vec2 pictureAt;
VARYING vec4 tint;
VARYING float light;

void MAIN()
{
    vec4 picture = texture(atlas, pictureAt, -0.7);
    vec3 ivory = vec3(0.98, 0.96, 0.90);
    FRAGCOLOR = vec4((picture.rgb + ivory * (1.0 - picture.a)) * (vec3(1.0) + tint.rgb) * light, 1.0);
}
