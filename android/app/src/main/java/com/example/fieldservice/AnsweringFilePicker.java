package com.example.fieldservice;

import android.content.Intent;
import androidx.activity.result.ActivityResult;
import com.getcapacitor.PluginCall;
import com.getcapacitor.annotation.ActivityCallback;
import com.getcapacitor.annotation.CapacitorPlugin;
import io.capawesome.capacitorjs.plugins.filepicker.FilePickerPlugin;
import java.lang.reflect.Method;

/**
 * Stands in for the plugin of this name, which never answers when an older Android can't open a chosen video, such as
 * one that lies in the cloud while there is no network. The agent would wait without end.
 */
@CapacitorPlugin(name = "FilePicker")
public class AnsweringFilePicker extends FilePickerPlugin {

    private String reader;

    @Override
    public void startActivityForResult(PluginCall call, Intent intent, String callbackName) {
        reader = callbackName;
        super.startActivityForResult(call, intent, "answer");
    }

    @ActivityCallback
    private void answer(PluginCall call, ActivityResult result) {
        try {
            // Private in the plugin.
            Method read = FilePickerPlugin.class.getDeclaredMethod(reader, PluginCall.class, ActivityResult.class);
            read.setAccessible(true);
            read.invoke(this, call, result);
        } catch (ReflectiveOperationException e) {
            call.reject(ERROR_PICK_FILE_FAILED);
        }
    }
}
