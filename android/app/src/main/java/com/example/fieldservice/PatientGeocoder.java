package com.example.fieldservice;

import com.getcapacitor.PluginCall;
import com.getcapacitor.PluginMethod;
import com.getcapacitor.annotation.CapacitorPlugin;
import ee.forgr.capacitor_nativegeocoder.NativeGeocoderPlugin;

/**
 * Stands in for the plugin of this name, which holds up all others, the database too: they share one thread, and where
 * the network is bad Android can take a minute to find a place.
 */
@CapacitorPlugin(name = "NativeGeocoder")
public class PatientGeocoder extends NativeGeocoderPlugin {

    @Override
    @PluginMethod
    public void reverseGeocode(PluginCall call) {
        inBackground(call, () -> super.reverseGeocode(call));
    }

    @Override
    @PluginMethod
    public void forwardGeocode(PluginCall call) {
        inBackground(call, () -> super.forwardGeocode(call));
    }

    private void inBackground(PluginCall call, Runnable work) {
        new Thread(() -> {
            try {
                work.run();
            } catch (RuntimeException e) {
                // The plugin itself fails at an error without a message, and on a thread of ours that would end the app.
                call.reject("No place was found", e);
            }
        }).start();
    }
}
