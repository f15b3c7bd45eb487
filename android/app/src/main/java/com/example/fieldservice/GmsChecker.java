package com.example.fieldservice;

import com.getcapacitor.JSObject;
import com.getcapacitor.Plugin;
import com.getcapacitor.PluginCall;
import com.getcapacitor.PluginMethod;
import com.getcapacitor.annotation.CapacitorPlugin;
import com.google.android.gms.common.ConnectionResult;
import com.google.android.gms.common.GoogleApiAvailability;

/** Tells whether the phone has the Google services, without which it can't follow its position. */
@CapacitorPlugin(name = "GmsChecker")
public class GmsChecker extends Plugin {

    @PluginMethod
    public void isAvailable(PluginCall call) {
        int state = GoogleApiAvailability.getInstance().isGooglePlayServicesAvailable(getContext());
        call.resolve(new JSObject().put("available", state == ConnectionResult.SUCCESS));
    }
}
