VARYING vec2 pictureAt;
VARYING vec4 ink;

void MAIN()
{
    FRAGCOLOR = texture(picture, pictureAt, -0.6) * ink;
}
