/*
 * Gives all parts in mFills one common amount and colour, and paints the centre with them when
 * there is one.
 */
#include "view/crosshair/JovChargeCrosshairView.h"

#include "engine/ui/Image.h"

namespace varno {

DESCRIBE(JovChargeCrosshairView, JovCrosshairView) { fields("mFills", &JovChargeCrosshairView::mFills); }

void JovChargeCrosshairView::SetFill(float amount) {
    for (const Ref<Image>& fill : mFills) fill->SetFillAmount(amount);
}

void JovChargeCrosshairView::Paint(Color color) {
    // The entries of mFills must be set; only mCenter may be empty.
    for (const Ref<Image>& fill : mFills) fill->SetColor(color);
    if (mCenter) mCenter->SetColor(color);
}

} // namespace varno
