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
        new Thread(() -> super.reverseGeocode(call)).start();
    }

    @Override
    @PluginMethod
    public void forwardGeocode(PluginCall call) {
        new Thread(() -> super.forwardGeocode(call)).start();
    }
}
