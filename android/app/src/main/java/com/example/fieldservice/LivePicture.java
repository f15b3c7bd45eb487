package com.example.fieldservice;

import android.view.View;
import android.view.ViewGroup;
import android.view.ViewGroup.MarginLayoutParams;
import com.getcapacitor.Plugin;
import com.getcapacitor.PluginCall;
import com.getcapacitor.PluginMethod;
import com.getcapacitor.annotation.CapacitorPlugin;

/**
 * Puts the camera's live picture where the page wants it. The camera's plugin counts from the corner of the screen, but
 * the app may begin elsewhere: beside or below another one, or in the middle of a tablet that is held across.
 */
@CapacitorPlugin(name = "LivePicture")
public class LivePicture extends Plugin {

    @PluginMethod
    public void place(PluginCall call) {
        getBridge().executeOnMainThread(() -> {
            View page = getBridge().getWebView();
            ViewGroup window = (ViewGroup) page.getParent();
            float density = window.getResources().getDisplayMetrics().density;
            for (int i = 0; i < window.getChildCount(); i++) {
                View picture = window.getChildAt(i);
                if (picture == page) continue;
                MarginLayoutParams place = (MarginLayoutParams) picture.getLayoutParams();
                place.leftMargin = Math.round(call.getInt("x", 0) * density);
                place.topMargin = Math.round(call.getInt("y", 0) * density);
                picture.setLayoutParams(place);
            }
            call.resolve();
        });
    }
}
