VARYING vec2 pictureAt;
VARYING float light;

void MAIN()
{
    vec4 colour = texture(picture, pictureAt, -0.7);
    FRAGCOLOR = vec4(colour.rgb * light, colour.a);
}
