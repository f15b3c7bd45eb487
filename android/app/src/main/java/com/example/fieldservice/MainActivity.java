package com.example.fieldservice;

import android.content.ComponentName;
import android.content.Intent;
import android.content.res.Configuration;
import android.net.Uri;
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
        registerPlugin(FileChooser.class);
        registerPlugin(LivePicture.class);
        // Come after those of the packages, and so take the places of their namesakes.
        initialPlugins.add(PatientGeocoder.class);
        initialPlugins.add(ClosingDatabase.class);
        super.onCreate(savedInstanceState);
        // There is no bridge on a phone without a web view.
        if (getBridge() != null) getBridge().setWebViewClient(new PatientWebViewClient(getBridge()));
    }

    /** The web view reads the size of the phone's letters only when it is created. */
    @Override
    public void onConfigurationChanged(Configuration configuration) {
        super.onConfigurationChanged(configuration);
        if (getBridge() == null) return;
        getBridge().getWebView().getSettings().setTextZoom(Math.round(100 * configuration.fontScale));
    }

    /** What the app itself hands on is meant for the browser. Android would hand links to an account back to the app. */
    @Override
    public void startActivity(Intent intent) {
        ComponentName target = "https".equals(intent.getScheme()) ? intent.resolveActivity(getPackageManager()) : null;
        if (target != null && target.getPackageName().equals(getPackageName())) {
            // Of a domain that no app can claim, which leads to the browser that the agent has chosen.
            Intent anyPage = new Intent(Intent.ACTION_VIEW, Uri.parse("https://example.com"));
            intent.setSelector(anyPage.addCategory(Intent.CATEGORY_BROWSABLE));
        }
        super.startActivity(intent);
    }
}
