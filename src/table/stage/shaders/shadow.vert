VARYING vec2 at;
VARYING vec4 outline;
VARYING float strength;

void MAIN()
{
    outline = INSTANCE_DATA;
    strength = INSTANCE_COLOR.a;
    at = UV0 * (INSTANCE_DATA.xy + INSTANCE_DATA.zz);
    vec4 place = INSTANCE_MODEL_MATRIX * vec4(VERTEX, 1.0);
    POSITION = VIEWPROJECTION_MATRIX * place;
}
