import Capacitor
import UIKit
import WebKit

/// Begins with the first page again after iOS has ended the web view's process for want of memory, and gives the page
/// the whole window while no keyboard is open.
final class PageViewController: CAPBridgeViewController {
    private var isKeyboardOpen = false

    override func capacitorDidLoad() {
        let center = NotificationCenter.default
        for name in [UIResponder.keyboardWillShowNotification, UIResponder.keyboardWillHideNotification] {
            center.addObserver(self, selector: #selector(keyboardMoves), name: name, object: nil)
        }
        for name in [UIResponder.keyboardDidHideNotification, UIApplication.didBecomeActiveNotification] {
            center.addObserver(self, selector: #selector(fillWindow), name: name, object: nil)
        }
    }

    @objc private func keyboardMoves(_ notification: Notification) {
        isKeyboardOpen = notification.name == UIResponder.keyboardWillShowNotification
    }

    /// The keyboard's plugin shortens the page, and may leave it so when the keyboard closes as the app is left.
    @objc private func fillWindow() {
        guard !isKeyboardOpen, let window = view.window else { return }
        view.frame = window.bounds
    }

    /// Whatever broke off a load, Capacitor would say that the phone is too old. Such a phone can't install the app.
    override func instanceDescriptor() -> InstanceDescriptor {
        let descriptor = super.instanceDescriptor()
        descriptor.errorPath = nil
        return descriptor
    }

    override func webView(with frame: CGRect, configuration: WKWebViewConfiguration) -> WKWebView {
        let page = PageView(frame: frame, configuration: configuration)
        page.start = { [weak self] in self?.loadWebView() }
        return page
    }
}

/// Capacitor would load the address anew at which the agent was. With a dot in it, as in the place on a map or in a
/// searched text, it takes that for a file's name, and the screen stays white.
private final class PageView: WKWebView {
    var start: () -> Void = {}

    @discardableResult
    override func reload() -> WKNavigation? {
        start()
        return nil
    }
}
