import Capacitor
import UIKit

/// Shows the web view, and hands the app's links to it.
class SceneDelegate: UIResponder, UIWindowSceneDelegate {
    var window: UIWindow?

    func scene(_ scene: UIScene, willConnectTo session: UISceneSession, options: UIScene.ConnectionOptions) {
        guard let windowScene = scene as? UIWindowScene else { return }
        let window = UIWindow(windowScene: windowScene)
        // Seen at the keyboard's round corners, and black by default.
        window.backgroundColor = UIColor(named: "LaunchBackground")
        window.rootViewController = (UIApplication.shared.delegate as? AppDelegate)?.page
        self.window = window
        // Before the page appears, since that is when the link that opened the app is handed to it.
        SceneDelegateProxy.shared.scene(scene, willConnectTo: session, options: options)
        window.makeKeyAndVisible()
    }

    func scene(_ scene: UIScene, openURLContexts contexts: Set<UIOpenURLContext>) {
        SceneDelegateProxy.shared.scene(scene, openURLContexts: contexts)
    }

    func scene(_ scene: UIScene, continue activity: NSUserActivity) {
        SceneDelegateProxy.shared.scene(scene, continue: activity)
    }
}
