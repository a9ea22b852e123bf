VARYING vec2 pictureAt;
VARYING vec4 ink;

void MAIN()
{
    ink = INSTANCE_COLOR;
    pictureAt = INSTANCE_DATA.xy + vec2(UV0.x, 1.0 - UV0.y) * INSTANCE_DATA.zw;
    vec4 place = VIEWPROJECTION_MATRIX * (INSTANCE_MODEL_MATRIX * vec4(VERTEX, 1.0));
    // On top: just behind the near plane, where no tile is before it.
    POSITION = vec4(place.xy, mix(place.z, (NEAR_CLIP_VALUE + 0.001) * place.w, onTop), place.w);
}
