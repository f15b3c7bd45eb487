package com.example.fieldservice;

import android.Manifest;
import android.location.LocationManager;
import com.getcapacitor.JSObject;
import com.getcapacitor.Plugin;
import com.getcapacitor.PluginCall;
import com.getcapacitor.PluginMethod;
import com.getcapacitor.annotation.CapacitorPlugin;
import com.getcapacitor.annotation.Permission;

/**
 * Asks for the position once and answers what the agent decided. The plugin that follows the position would ask again
 * after every refusal, without end.
 */
@CapacitorPlugin(
    name = "PositionPermission",
    permissions = {
        @Permission(
            alias = "location",
            strings = { Manifest.permission.ACCESS_COARSE_LOCATION, Manifest.permission.ACCESS_FINE_LOCATION }
        ),
        // Android wants it asked for alone, after the other.
        @Permission(alias = "background", strings = { Manifest.permission.ACCESS_BACKGROUND_LOCATION }),
    }
)
public class PositionPermission extends Plugin {

    /** Some tablets have none. */
    @PluginMethod
    public void hasGps(PluginCall call) {
        LocationManager positions = getContext().getSystemService(LocationManager.class);
        boolean hasGps = positions.getAllProviders().contains(LocationManager.GPS_PROVIDER);
        call.resolve(new JSObject().put("hasGps", hasGps));
    }
}
