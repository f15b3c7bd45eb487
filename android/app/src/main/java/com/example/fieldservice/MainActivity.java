package com.example.fieldservice;

import android.os.Bundle;
import com.getcapacitor.BridgeActivity;

public class MainActivity extends BridgeActivity {

    @Override
    public void onCreate(Bundle savedInstanceState) {
        // Plugins of the app itself are known only if they come before the bridge.
        registerPlugin(GmsChecker.class);
        super.onCreate(savedInstanceState);
    }
}
