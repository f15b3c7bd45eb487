package com.example.fieldservice;

import android.webkit.WebResourceRequest;
import android.webkit.WebResourceResponse;
import android.webkit.WebView;
import com.getcapacitor.Bridge;
import com.getcapacitor.BridgeWebViewClient;
import com.getcapacitor.Logger;

/** Another app may refuse its file in any way, as for a photo that is still being written. That would end this app. */
class PatientWebViewClient extends BridgeWebViewClient {

    PatientWebViewClient(Bridge bridge) {
        super(bridge);
    }

    /** A stored file must never take the place of the app, whose rights its scripts would have. */
    @Override
    public boolean shouldOverrideUrlLoading(WebView view, WebResourceRequest request) {
        String path = request.getUrl().getPath();
        return (path != null && path.startsWith("/_capacitor_")) || super.shouldOverrideUrlLoading(view, request);
    }

    @Override
    public WebResourceResponse shouldInterceptRequest(WebView view, WebResourceRequest request) {
        try {
            return super.shouldInterceptRequest(view, request);
        } catch (RuntimeException e) {
            Logger.error("Unable to open " + request.getUrl(), e);
            return new WebResourceResponse(null, null, 404, "Not Found", null, null);
        }
    }
}
