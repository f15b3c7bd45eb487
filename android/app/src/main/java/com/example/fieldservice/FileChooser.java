package com.example.fieldservice;

import android.content.ActivityNotFoundException;
import android.content.ContentResolver;
import android.database.Cursor;
import android.net.Uri;
import android.provider.OpenableColumns;
import androidx.activity.result.ActivityResult;
import androidx.activity.result.contract.ActivityResultContracts.GetMultipleContents;
import com.getcapacitor.JSArray;
import com.getcapacitor.JSObject;
import com.getcapacitor.Plugin;
import com.getcapacitor.PluginCall;
import com.getcapacitor.PluginMethod;
import com.getcapacitor.annotation.ActivityCallback;
import com.getcapacitor.annotation.CapacitorPlugin;
import java.util.List;

/** Lets the agent choose files of any app. It opens none of them, since one in a cloud would be downloaded for it. */
@CapacitorPlugin(name = "FileChooser")
public class FileChooser extends Plugin {

    private final GetMultipleContents files = new GetMultipleContents();

    @PluginMethod
    public void choose(PluginCall call) {
        try {
            startActivityForResult(call, files.createIntent(getContext(), "*/*"), "answer");
        } catch (ActivityNotFoundException e) {
            call.reject("This phone has no app to choose files with", e);
        }
    }

    @ActivityCallback
    private void answer(PluginCall call, ActivityResult result) {
        // Android has ended the app in the meantime, and nobody waits.
        if (call == null) return;
        List<Uri> chosen = files.parseResult(result.getResultCode(), result.getData());
        // A cloud may take its time, and the app would stand still until then.
        new Thread(() -> {
            try {
                JSArray described = new JSArray();
                for (Uri uri : chosen) described.put(describe(uri));
                call.resolve(new JSObject().put("files", described));
            } catch (RuntimeException e) {
                call.reject("The chosen files can't be described", e);
            }
        }).start();
    }

    private JSObject describe(Uri uri) {
        ContentResolver resolver = getContext().getContentResolver();
        JSObject file = new JSObject().put("uri", uri.toString()).put("type", resolver.getType(uri));
        try (Cursor row = resolver.query(uri, null, null, null, null)) {
            int name = row != null && row.moveToFirst() ? row.getColumnIndex(OpenableColumns.DISPLAY_NAME) : -1;
            return name < 0 ? file : file.put("name", row.getString(name));
        }
    }
}
