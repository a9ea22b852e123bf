#pragma once

#include <QString>
#include <QSurfaceFormat>

/// As all phones draw. tools/walk.sh has the platform's side of it; to be called before the application is
/// made.
inline void drawWithOpenGLES()
{
    if (qEnvironmentVariable("QT_XCB_GL_INTEGRATION") != "xcb_egl") return;
    QSurfaceFormat format;
    format.setRenderableType(QSurfaceFormat::OpenGLES);
    format.setVersion(3, 0);
    QSurfaceFormat::setDefaultFormat(format);
}
