package com.example.fieldservice;

import android.content.Intent;
import android.os.Bundle;
import com.getcapacitor.BridgeActivity;

public class MainActivity extends BridgeActivity {

    @Override
    public void onCreate(Bundle savedInstanceState) {
        // Android hands over the first intent anew; the page of its message or link has been opened long ago.
        boolean isReturn = (getIntent().getFlags() & Intent.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY) != 0;
        if (savedInstanceState != null || isReturn) setIntent(new Intent(Intent.ACTION_MAIN));

        // Plugins of the app itself are known only if they come before the bridge.
        registerPlugin(GmsChecker.class);
        registerPlugin(PositionPermission.class);
        // Comes after those of the packages, and so takes the place of its namesake.
        initialPlugins.add(PatientGeocoder.class);
        super.onCreate(savedInstanceState);
    }
}
